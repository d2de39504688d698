import { createStore } from '#base/createStore';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import { ALL_COLUMNS, USUAL_COLUMNS } from './tradeLogColumns';

const KEY = 'journal_trade_log_cols_v1';

/** Stored columns in their stored order, or the default ones. */
export function loadTradeLogColumns(): readonly string[] {
  try {
    const stored: unknown = JSON.parse(safeGetItem(KEY) ?? 'null');
    if (Array.isArray(stored)) return ALL_COLUMNS.filter((id) => stored.includes(id)).sort(byPlaceIn(stored));
  } catch {
    // Unreadable storage counts as no choice.
  }
  return USUAL_COLUMNS;
}

const byPlaceIn = (list: readonly unknown[]) => (one: string, other: string) => list.indexOf(one) - list.indexOf(other);

/** Columns that the user has chosen, shared by all trade logs on the page. */
export const chosenColumns = createStore<{ readonly ids: readonly string[] }>({ name: 'tradeLogColumns' }, () => ({
  ids: loadTradeLogColumns(),
}));

export function chooseColumns(ids: readonly string[]): void {
  chosenColumns.setState({ ids });
  safeSetItem(KEY, JSON.stringify(ids));
}
