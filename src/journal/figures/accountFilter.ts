import type { JournalSummary } from '#records/journal';
import type { DatedTrade } from './DatedTrade';
import { entryMethodKind } from './entryMethods';

/** Whose trades are looked at: all, those that were opened by themselves, or by hand. */
export type JournalAccountFilter = JournalSummary['account'];

/** Of a trade that doesn't say how it was opened, nobody knows whose it is. */
export function tradesOf(filter: JournalAccountFilter, entries: readonly DatedTrade[]): readonly DatedTrade[] {
  if (filter === 'all') return entries;
  const kind = filter === 'bot' ? 'auto' : 'manual';
  return entries.filter(({ trade }) => entryMethodKind(trade.entry_method) === kind);
}
