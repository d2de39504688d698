import { useEffect } from 'react';
import { createCatchUp } from '#core/query/createCatchUp';
import { subscribePrivateMessages } from '#core/realtime/privateSocket';

const TRADES = ['journal', 'log'];

/** Asks for the trades anew whenever one has been closed, here or elsewhere. */
export function useFreshHistory(): void {
  useEffect(() => {
    const catchUp = createCatchUp();
    return subscribePrivateMessages(({ type }) => {
      if (type === 'trade.lifecycle.closed') catchUp(TRADES);
    });
  }, []);
}
