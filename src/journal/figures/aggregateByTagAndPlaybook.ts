/*
 * Groups closed trades by tag and by playbook, with the same summary for each lot. A trade counts
 * in full under each of its tags, so results by tag need not add up to the total.
 */
import type { JournalGroup, Playbook, PlaybookGroup } from '#records/journal';
import { tellByKey } from './byKey';
import { type DatedTrade, isClosed } from './DatedTrade';
import { meanOf } from './meanOf';
import { tallyOf, toCents, withoutNoise } from './tally';

function groupOf(lot: readonly DatedTrade[]): JournalGroup {
  const { pnl, ...counts } = tallyOf(lot.map(({ trade }) => trade.pnl));
  // The set drops repeated months and the filter drops trades without a closing time.
  const months = [...new Set(lot.map(({ closed }) => closed?.month))].filter((month) => month !== undefined);
  // Compares as numbers, because a plain sort would put 10 before 2.
  return { pnl_usd: toCents(pnl), ...counts, months: months.sort((one, other) => one - other) };
}

/** Results by tag and by playbook. */
export function aggregateByTagAndPlaybook(entries: readonly DatedTrade[], playbooks: readonly Playbook[]) {
  const trades = entries.filter(isClosed);
  return {
    byTag: tellByKey(trades, ({ trade }) => trade.custom_tags ?? [], groupOf),
    byPlaybook: tellByKey(
      trades,
      ({ trade }) => (trade.playbook_id ? [trade.playbook_id] : []),
      (lot, id): PlaybookGroup => {
        // A playbook missing from the list keeps its trades: its id serves as the name and its
        // target is null.
        const playbook = playbooks.find((each) => each.id === id);
        const averageR = meanOf(lot.map(({ trade }) => trade.r_multiple));
        return {
          name: playbook?.name ?? id,
          ...groupOf(lot),
          target_r: playbook?.target_r ?? null,
          avg_r: averageR === null ? null : withoutNoise(averageR),
        };
      },
    ),
  };
}
