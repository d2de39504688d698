import type { JournalSummary } from '#records/journal';
import type { DatedTrade } from './DatedTrade';
import { entryMethodKind } from './entryMethods';

/** Trades to show: all, those opened automatically, or those opened by hand. */
export type JournalAccountFilter = JournalSummary['account'];

/** Trades that match the filter. Those without an entry method are only part of `all`. */
export function tradesOf(filter: JournalAccountFilter, entries: readonly DatedTrade[]): readonly DatedTrade[] {
  if (filter === 'all') return entries;
  const kind = filter === 'bot' ? 'auto' : 'manual';
  return entries.filter(({ trade }) => entryMethodKind(trade.entry_method) === kind);
}
