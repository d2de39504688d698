/*
 * Counts the closed trades that pass the current filter.
 */
import { useEffect } from 'react';
import { historyFilterStore } from './historyFilterStore';
import { useHistory } from './useHistory';

export function HistoryCount() {
  const { shown } = useHistory();
  // Nothing happens on mounting; the cleanup puts the filter back to its initial state on
  // unmounting.
  useEffect(() => () => historyFilterStore.setState(historyFilterStore.getInitialState()), []);
  // Zero becomes null too, so an empty history shows no number.
  return shown?.length || null;
}
