import { useEffect, useEffectEvent } from 'react';
import { catchUp } from '#core/query/catchUp';
import { subscribePrivateMessages } from '#core/realtime/privateSocket';

const TRADES = ['journal', 'log'];

/** Refetches the trades at first, and whenever one is closed, here or elsewhere. */
export function useFreshHistory(refetch: () => unknown): void {
  const load = useEffectEvent(refetch);
  useEffect(() => {
    // A position that was just closed must be in the list, even if no events arrive.
    load();
    return subscribePrivateMessages(({ type }) => {
      if (type === 'trade.lifecycle.closed') catchUp(TRADES);
    });
  }, []);
}
