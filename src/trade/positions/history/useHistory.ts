import { useMemo } from 'react';
import { useStore } from 'zustand';
import { journalLogQuery } from '#core/data/journal';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { filterHistory, historyFilterStore } from './historyFilterStore';

/**
 * The year's closed trades, and those that pass the filter. The answer is large, so a return to the screen doesn't
 * refetch it for the count alone.
 */
export function useHistory(refetchOnMount: false | 'always' = false) {
  const request = useServiceQuery({ ...journalLogQuery('yearly'), refetchOnMount });
  const filter = useStore(historyFilterStore);
  const trades = request.data?.entries;
  const shown = useMemo(() => trades && filterHistory(trades, filter), [trades, filter]);
  return { request, trades, shown, filter };
}
