import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { isRecent } from '#base/isRecent';
import type { OrderTerms } from '#engines/orders/OrderTerms';
import type { Fraction, UnixMs } from '#records/units';

/** Figures of an order that change by themselves: with the market, or on another tab or device. */
interface MovingFigures {
  readonly price: number;
  readonly range: number | null | undefined;
  readonly balance: number | null;
  readonly risk: Fraction;
  readonly leverage: number;
  readonly positions: OrderTerms['positions'];
}

interface HeldFigures {
  readonly figures: MovingFigures;
  readonly since: UnixMs;
}

/** Milliseconds until held figures are renewed, because they would describe another market. */
const HELD_MS = 30_000;

/**
 * Keeps the figures of an order while its question is open, so that none changes between reading and pressing. They begin
 * with the price that `newest` knows, since `now` may be seconds old.
 */
export function useHeldMarket(now: MovingFigures, newest: () => number | null) {
  const [held, setHeld] = useState<HeldFigures | null>(null);
  const take = () => setHeld({ figures: { ...now, price: newest() ?? now.price }, since: Date.now() });
  const renew = useEffectEvent(take);
  // By the clock, because a timer stands still while the device sleeps.
  const isOutdated = useSyncExternalStore(everySecond, () => held !== null && !isRecent(Number(held.since), HELD_MS));
  // Without a price nothing may be sent.
  const isPriced = now.price > 0;
  useEffect(() => {
    if (isOutdated && isPriced) renew();
  }, [isOutdated, isPriced]);
  return {
    market: held && isPriced && !isOutdated ? held.figures : now,
    hold: (isHeld: boolean) => (isHeld ? take() : setHeld(null)),
  };
}
