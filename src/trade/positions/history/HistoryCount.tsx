import { useEffect } from 'react';
import { historyFilterStore } from './historyFilterStore';
import { useFreshHistory } from './useFreshHistory';
import { useHistory } from './useHistory';

export function HistoryCount() {
  const { shown } = useHistory();
  useFreshHistory();
  useEffect(() => () => historyFilterStore.setState(historyFilterStore.getInitialState()), []);
  return shown?.length || null;
}
