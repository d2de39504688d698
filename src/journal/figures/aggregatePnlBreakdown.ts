import type { JournalBotsReport, JournalSummary } from '#records/journal';
import type { JournalAccountFilter } from './accountFilter';
import { sumByKey, type Told } from './byKey';
import { type DatedTrade, isClosed } from './DatedTrade';

/** Key of the trades without a setup. */
export const NO_SETUP = 'NO_SETUP';

interface PnlBreakdown {
  readonly bySource: Told<number>;
  readonly byEntryMethod: Told<number>;
  readonly bySetup: Told<number>;
}

interface Lot {
  readonly source: string | null;
  readonly method: string | null;
  readonly setup: string;
  readonly pnl: number;
}

/** Totals of each kind of bot: bot closings are not in the trade log. */
function lotsOfBots({ totals }: JournalBotsReport): readonly Lot[] {
  const { grid_count, grid_pnl, dca_count, dca_pnl } = totals;
  return [
    ...(grid_count > 0 || grid_pnl !== 0
      ? [{ source: 'GRID', method: 'grid', setup: 'GRID_RANGE', pnl: grid_pnl }]
      : []),
    ...(dca_count > 0 || dca_pnl !== 0 ? [{ source: 'DCA', method: 'dca', setup: 'DCA_LADDER', pnl: dca_pnl }] : []),
  ];
}

/** Results by source, entry method and setup. The service covers all trades only, so filtered ones are summed here. */
export function aggregatePnlBreakdown(
  summary: JournalSummary | undefined,
  entries: readonly DatedTrade[],
  report: JournalBotsReport | undefined,
  filter: JournalAccountFilter,
): PnlBreakdown {
  if (filter === 'all') {
    const { by_source = {}, by_entry_method = {}, by_setup = {} } = summary ?? {};
    return { bySource: by_source, byEntryMethod: by_entry_method, bySetup: by_setup };
  }
  const lots = entries.filter(isClosed).map(({ trade }): Lot => {
    const { source, entry_method: method, setup, pnl } = trade;
    return { source, method, setup: setup || NO_SETUP, pnl };
  });
  if (filter === 'bot' && report) lots.push(...lotsOfBots(report));
  const sumBy = (keyOf: (lot: Lot) => string | null) => sumByKey(lots, keyOf, ({ pnl }) => pnl);
  return {
    bySource: sumBy(({ source }) => source),
    byEntryMethod: sumBy(({ method }) => method),
    bySetup: sumBy(({ setup }) => setup),
  };
}
