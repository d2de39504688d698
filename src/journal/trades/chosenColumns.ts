import { createStore } from '#base/createStore';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import { ALL_COLUMNS, USUAL_COLUMNS } from './tradeLogColumns';

const KEY = 'journal_trade_log_cols_v1';

/** The stored choice, in its order. */
export function loadTradeLogColumns(): readonly string[] {
  try {
    const stored: unknown = JSON.parse(safeGetItem(KEY) ?? 'null');
    if (Array.isArray(stored)) return ALL_COLUMNS.filter((id) => stored.includes(id)).sort(byPlaceIn(stored));
  } catch {
    // What can't be read was never chosen.
  }
  return USUAL_COLUMNS;
}

const byPlaceIn = (list: readonly unknown[]) => (one: string, other: string) => list.indexOf(one) - list.indexOf(other);

/** The columns that the user has chosen for all logs on the screen. */
export const chosenColumns = createStore<{ readonly ids: readonly string[] }>({ name: 'tradeLogColumns' }, () => ({
  ids: loadTradeLogColumns(),
}));

export function chooseColumns(ids: readonly string[]): void {
  chosenColumns.setState({ ids });
  safeSetItem(KEY, JSON.stringify(ids));
}
