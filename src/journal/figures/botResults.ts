import type { JournalBot } from '#records/journal';
import type { UnixSeconds } from '#records/units';

/** Time and result of each bot closing. */
export const botResults = (bots: readonly JournalBot[]): readonly (readonly [UnixSeconds, number])[] =>
  bots.flatMap(({ units_compact, items }) => units_compact ?? items.map(({ ts, pnl }) => [ts, pnl] as const));
