/*
 * Works out the key figures of a period from one of two sources. A summary that fits the account
 * filter is taken over as it is; otherwise the figures are calculated from the trades, on top of
 * the bots' totals. Both ways fill the same fields, with null where a figure has no basis. The
 * average hold time comes from the trades in either case.
 */
import { numberOrNull } from '#base/numberOrNull';
import type { JournalBotsReport, JournalSummary } from '#records/journal';
import type { Percent } from '#records/units';
import type { JournalAccountFilter } from './accountFilter';
import { type DatedTrade, isClosed } from './DatedTrade';
import { meanOf } from './meanOf';
import { toCents, withoutNoise } from './tally';

export interface JournalKpis {
  readonly pnl: number;
  readonly pnlPct: Percent | null;
  readonly wins: number;
  readonly losses: number;
  readonly tradesTotal: number;
  readonly winRate: Percent | null;
  readonly best: number | null;
  readonly worst: number | null;
  readonly avgRR: number | null;
  readonly profitFactor: number | null;
  readonly grossWin: number | null;
  /** Positive, unlike `avgLoss`. */
  readonly grossLoss: number | null;
  readonly expectancy: number | null;
  readonly avgWin: number | null;
  readonly avgLoss: number | null;
  readonly holdTimeMin: number | null;
}

const rounded = (value: number | null): number | null => (value === null ? null : toCents(value));

/**
 * Durations of zero or less are left out, so they don't pull the mean down. Rounded to one
 * decimal: 10, 0 and 15.5 give 12.75, hence 12.8.
 */
function holdTimeOf(entries: readonly DatedTrade[]): number | null {
  const mean = meanOf(entries.map(({ trade }) => trade.duration_min).filter((minutes) => minutes > 0));
  return mean === null ? null : Math.round(mean * 10) / 10;
}

/** Figures as the service has calculated them. */
function kpisFromSummary(summary: JournalSummary): Omit<JournalKpis, 'holdTimeMin'> {
  const { wins, losses, trades_total: tradesTotal } = summary;
  // Fields the summary lacks become null. Win rate, best and worst also need trades to rest on, so
  // that a 0 from an empty period isn't shown as a result.
  return {
    pnl: summary.pnl_usd,
    pnlPct: summary.pnl_pct ?? null,
    wins,
    losses,
    tradesTotal,
    winRate: wins + losses > 0 ? (summary.win_rate ?? null) : null,
    best: tradesTotal > 0 ? (summary.best_trade ?? null) : null,
    worst: tradesTotal > 0 ? (summary.worst_trade ?? null) : null,
    avgRR: summary.avg_rr ?? null,
    profitFactor: summary.profit_factor ?? null,
    grossWin: summary.gross_win ?? null,
    grossLoss: summary.gross_loss ?? null,
    expectancy: summary.expectancy ?? null,
    avgWin: summary.avg_win ?? null,
    avgLoss: summary.avg_loss ?? null,
  };
}

/** Return of `pnl` in percent. The capital is derived from the summary's own result and return. */
function shareOfCapital(pnl: number, { pct_tracked_from, pnl_pct, pnl_usd }: JournalSummary): Percent | null {
  // A return of 0 has to be ruled out before the division, which would otherwise make the capital
  // infinite.
  if (pct_tracked_from || !pnl_pct || !pnl_usd) return null;
  // A result of 50 at 2% means a capital of 2500, so a `pnl` of 25 is 1%. Opposite signs give a
  // negative capital and thus null.
  const capital = pnl_usd / (pnl_pct / 100);
  return capital > 0 ? (pnl / capital) * 100 : null;
}

/**
 * Open trades add nothing to the results, but they do count in `tradesTotal` and are passed to the
 * mean of `rr`.
 */
function kpisFromTrades(
  summary: JournalSummary,
  entries: readonly DatedTrade[],
  bots: JournalBotsReport['totals'] | undefined,
): Omit<JournalKpis, 'holdTimeMin'> {
  let [pnl, wins, losses] = [bots?.pnl ?? 0, bots?.wins ?? 0, bots?.losses ?? 0];
  let [grossWin, grossLoss] = [bots?.gross_win ?? 0, bots?.gross_loss ?? 0];
  let [best, worst] = [bots?.best_unit ?? null, bots?.worst_unit ?? null];
  for (const { trade } of entries.filter(isClosed)) {
    const result = numberOrNull(trade.pnl) ?? 0;
    pnl += result;
    // A result of 0 is neither won nor lost. It stays out of win rate and expectancy but can still
    // be the best or worst.
    if (result > 0) {
      wins += 1;
      grossWin += result;
    } else if (result < 0) {
      losses += 1;
      // Subtracting a negative result lets the sum grow: −30 adds 30.
      grossLoss -= result;
    }
    // Starts from the first result instead of 0: with −5 and −20 alone, the best is −5.
    best = Math.max(best ?? result, result);
    worst = Math.min(worst ?? result, result);
  }
  // Three wins of 120 in total and one loss of 40 give a win rate of 75, a profit factor of 3 and
  // an expectancy of 80 / 4 = 20.
  const decided = wins + losses;
  const avgWin = wins > 0 ? grossWin / wins : null;
  const avgLoss = losses > 0 ? -grossLoss / losses : null;
  return {
    pnl: withoutNoise(pnl),
    pnlPct: shareOfCapital(pnl, summary),
    wins,
    losses,
    tradesTotal: entries.length + (bots?.grid_count ?? 0) + (bots?.dca_count ?? 0),
    winRate: decided > 0 ? toCents((wins / decided) * 100) : null,
    best,
    worst,
    avgRR: rounded(meanOf(entries.map(({ trade }) => trade.rr))),
    profitFactor: grossLoss > 0 ? toCents(grossWin / grossLoss) : null,
    grossWin: toCents(grossWin),
    grossLoss: toCents(grossLoss),
    expectancy: decided > 0 ? toCents((grossWin - grossLoss) / decided) : null,
    avgWin: rounded(avgWin),
    avgLoss: rounded(avgLoss),
  };
}

/**
 * Key figures of a period. When a filter is on but the service's summary covers all trades, they are calculated from
 * `entries` and the totals of the bots.
 */
export function computeJournalKpis(
  summary: JournalSummary,
  entries: readonly DatedTrade[],
  report: JournalBotsReport | undefined,
  filter: JournalAccountFilter,
): JournalKpis {
  // A summary for another account can't supply the figures, but its result and return still yield
  // the capital. `entries` aren't filtered here, so they must already match `filter`.
  const fitsFilter = filter === 'all' || summary.account === filter;
  const bots = filter === 'bot' ? report?.totals : undefined;
  return {
    ...(fitsFilter ? kpisFromSummary(summary) : kpisFromTrades(summary, entries, bots)),
    holdTimeMin: holdTimeOf(entries),
  };
}
