import { useEffect, useLayoutEffect } from 'react';
import { catchUp } from '#core/query/catchUp';
import { queryClient } from '#core/query/queryClient';
import { subscribePrivateMessages } from '#core/realtime/privateSocket';
import { JOURNAL_REPORTS } from '#core/realtime/realtimeInvalidator';

/** Whoever has just closed a position looks for it in the journal, and then watches it there. */
export function useFreshReports(): void {
  // Answers from the last visit are shown, but asked for anew. It comes before the parts of the page ask.
  useLayoutEffect(() => {
    for (const queryKey of JOURNAL_REPORTS) queryClient.invalidateQueries({ queryKey, refetchType: 'none' });
  }, []);
  useEffect(
    () =>
      subscribePrivateMessages(({ type }) => {
        if (type === 'trade.lifecycle.closed') for (const report of JOURNAL_REPORTS) catchUp(report);
      }),
    [],
  );
}
