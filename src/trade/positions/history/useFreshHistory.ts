import { useEffect, useEffectEvent } from 'react';
import { catchUp } from '#core/query/catchUp';
import { subscribePrivateMessages } from '#core/realtime/privateSocket';

const TRADES = ['journal', 'log'];

/** For whoever reads the trades: asks for them at first and whenever one has been closed, here or elsewhere. */
export function useFreshHistory(refetch: () => unknown): void {
  const ask = useEffectEvent(refetch);
  useEffect(() => {
    // Whoever has just closed a position looks for it here, also when no events are heard.
    ask();
    return subscribePrivateMessages(({ type }) => {
      if (type === 'trade.lifecycle.closed') catchUp(TRADES);
    });
  }, []);
}
