import type { UnixMs } from '#records/units';
import type { ClosedTrade } from '#service/world/exchange/ClosedTrade';
import { createAttachments } from './createAttachments';
import { createDayNotes } from './createDayNotes';
import { createPlaybooks } from './createPlaybooks';
import { createTags } from './createTags';
import { createTradeReviews } from './createTradeReviews';
import { STARTING_PLAYBOOKS } from './startingPlaybooks';

interface JournalOptions {
  readonly trades: () => readonly ClosedTrade[];
  readonly now: () => UnixMs;
  /** Whether the user has a ready-made past. */
  readonly hasPast: boolean;
}

export type Journal = ReturnType<typeof createJournal>;

/** Everything that a user writes into the journal. Its figures are reports on the account. */
export function createJournal({ trades, now, hasPast }: JournalOptions) {
  const playbooks = createPlaybooks(hasPast ? STARTING_PLAYBOOKS : []);
  return {
    playbooks,
    reviews: createTradeReviews({ trades, playbooks, now }),
    days: createDayNotes(now),
    tags: createTags([...new Set(trades().flatMap(({ position }) => position.plan.tags))]),
    attachments: createAttachments(),
  };
}
