import { createStore } from '#base/createStore';
import type { JournalTrade } from '#records/journal';

export const ALL = 'all';

export interface HistoryFilter {
  readonly outcome: string;
  readonly source: string;
  readonly exchange: string;
}

/** Lives as long as the card: its tabs are unmounted, and the number beside the tab's name needs the filter too. */
export const historyFilterStore = createStore<HistoryFilter>({ name: 'history-filter', perUser: true }, () => ({
  outcome: ALL,
  source: ALL,
  exchange: ALL,
}));

const fits = (value: string | null, wanted: string) => wanted === ALL || value === wanted;

/** Trades that pass the filter, newest first. */
export const filterHistory = (
  trades: readonly JournalTrade[],
  { outcome, source, exchange }: HistoryFilter,
): readonly JournalTrade[] =>
  trades
    .filter((trade) => fits(trade.outcome, outcome) && fits(trade.source, source) && fits(trade.exchange, exchange))
    .reverse();
