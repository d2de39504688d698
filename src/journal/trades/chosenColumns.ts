import { createStore } from '#base/createStore';
import { parseJson } from '#base/jsonText';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import { ALL_COLUMNS, USUAL_COLUMNS } from './tradeLogColumns';

const KEY = 'journal_trade_log_cols_v1';

/** Stored columns in their stored order, or the default ones. */
export function loadTradeLogColumns(): readonly string[] {
  const stored = parseJson(safeGetItem(KEY));
  if (!Array.isArray(stored)) return USUAL_COLUMNS;
  return ALL_COLUMNS.filter((id) => stored.includes(id)).sort(byPlaceIn(stored));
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
