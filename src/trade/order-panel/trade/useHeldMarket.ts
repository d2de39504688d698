import { useEffect, useEffectEvent, useState } from 'react';

/** What an order is worked out from, and what changes by itself. */
interface MovingFigures {
  readonly price: number;
  readonly balance: number | null;
}

/** By then the figures would tell of another market. */
const HELD_MS = 30_000;

/**
 * Holds the market still while somebody reads the question about an order, so that no figure changes under their hand
 * between reading and pressing.
 */
export function useHeldMarket(now: MovingFigures) {
  const [held, setHeld] = useState<MovingFigures | null>(null);
  const renew = useEffectEvent(() => setHeld(now));
  useEffect(() => {
    if (!held) return;
    const timer = setTimeout(renew, HELD_MS);
    return () => clearTimeout(timer);
  }, [held]);
  // Where the price is lost, nothing may be sent.
  const market = held && now.price > 0 ? held : now;
  return { market, hold: (isHeld: boolean) => setHeld(isHeld ? now : null) };
}
