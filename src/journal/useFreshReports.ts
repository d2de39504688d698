import { useEffect, useLayoutEffect } from 'react';
import { catchUp } from '#core/query/catchUp';
import { queryClient } from '#core/query/queryClient';
import { subscribePrivateMessages } from '#core/realtime/privateSocket';
import { JOURNAL_REPORTS } from '#core/realtime/realtimeInvalidator';

/** Refetches the journal's reports when the page opens and whenever a position is closed. */
export function useFreshReports(): void {
  // Marks cached reports as stale. Queries start in effects, which run after this layout effect, and so refetch them.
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
