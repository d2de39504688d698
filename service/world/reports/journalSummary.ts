/*
 * Gathers the closed trades of a span, narrows them by source and derives the journal's totals,
 * averages, streaks and groups from them. Two kinds of figures meet here: those of trades follow
 * the filter, while capital and drawdown come from the account's equity and ignore it. Groups are
 * formed by `tellBy`, and days and hours are those of the user's time zone.
 */
import BigNumber from 'bignumber.js';
import { roundDecimal } from '#base/roundDecimal';
import type { JournalGroup, JournalSummary, PlaybookGroup } from '#records/journal';
import { toMs, type UnixSeconds } from '#records/units';
import { isoTime } from '#service/isoTime';
import { type ClosedTrade, sumOf } from '#service/world/exchange/ClosedTrade';
import type { Account } from '#service/world/exchange/createAccount';
import type { LabelsOf } from '#service/world/journal/createTradeReviews';
import { capitalReport } from './capitalReport';
import { capitalAt, endsOfSpan, flowsBetween, moments, openedAt } from './equityReport';
import type { Span } from './journalPeriod';
import { tradeRecord } from './journalTrade';
import { cents, earned, isLoss, isWin, tellBy } from './tellTrades';

type AccountFilter = JournalSummary['account'];

/**
 * Trades that ended even count for neither side. Two wins, one loss and one even trade give 66.67,
 * and without a decided trade the rate is null rather than 0.
 */
function winRate(trades: readonly ClosedTrade[]): number | null {
  const [wins, losses] = [trades.filter(isWin).length, trades.filter(isLoss).length];
  return wins + losses > 0 ? Math.round((wins / (wins + losses)) * 10_000) / 100 : null;
}

/**
 * Unknown values are left out instead of counted as zero, so the mean of 2, null and 4 is 3.
 */
function mean(values: readonly (number | null)[]): BigNumber | null {
  const known = values.filter((value) => value !== null).map((value) => new BigNumber(value));
  return known.length > 0 ? sumOf(known).div(known.length) : null;
}

/** Length of the longest series of trades that are all wins, or all losses. */
function longestRow(trades: readonly ClosedTrade[], belongs: (trade: ClosedTrade) => boolean): number {
  let [longest, row] = [0, 0];
  for (const trade of trades) {
    // An even trade is neither a win nor a loss and so ends both kinds of series. The result
    // depends on the order in which the trades are passed.
    row = belongs(trade) ? row + 1 : 0;
    longest = Math.max(longest, row);
  }
  return longest;
}

/** Largest drawdown from the highest equity so far, in percent. Wallets without a key count too. */
function deepestFall({ book }: Account, from: UnixSeconds, to: UnixSeconds): number {
  book.standings.lookBack(moments(from, to));
  // The peak starts with the profit at `from`, so a higher one before the period has no influence.
  let [peak, deepest] = [book.standingAt(from).earned, 0];
  // The standing at `to` is added so that a fall that is still going on at the end counts as well.
  for (const { paidIn, earned } of [...book.standings.between(from, to), book.standingAt(to)]) {
    peak = Math.max(peak, earned);
    // Peaks are kept in profit and the money paid in is added afterwards, so a deposit is no gain
    // and a withdrawal no fall. With 20,000 paid in, a peak of 1,000 and a loss of 900 now, the
    // fall is 1,900 / 21,000 = 9.05 %.
    const highest = paidIn + peak;
    if (highest > 0) deepest = Math.max(deepest, ((peak - earned) / highest) * 100);
  }
  return roundDecimal(deepest, 2);
}

interface Asked {
  readonly span: Span;
  readonly filter: AccountFilter;
  /** Seconds that the user's time zone is ahead of UTC. */
  readonly offset: UnixSeconds;
  readonly labelsOf: LabelsOf;
}

export const tradesWithin = ({ book, wallets }: Account, { from, to }: Span): ClosedTrade[] => {
  const own = wallets();
  // Wallets are compared by identity, so a trade is found only if its position holds the same
  // object that `wallets` returns. A trade closed exactly at `to` belongs to the next span.
  return book
    .trades()
    .filter(({ closedAt, position }) => from <= closedAt && closedAt < to && own.includes(position.wallet));
};

/** Summary of a period for the journal. */
export function journalSummary(account: Account, { span, filter, offset, labelsOf }: Asked): JournalSummary {
  const wallets = account.wallets();
  const opened = openedAt(account.book.wallets());
  const isManual = filter === 'manual';
  // Any filter other than `all` and `manual` selects the trades that were not placed by hand.
  const trades = tradesWithin(account, span).filter(
    ({ position }) => filter === 'all' || (position.source === 'MANUAL') === isManual,
  );

  // Shifted by the offset, so the UTC methods of this date give local values. It must not be used
  // as a real moment.
  const local = ({ closedAt }: ClosedTrade) => new Date(toMs(closedAt + offset));
  const dayOf = (trade: ClosedTrade) => local(trade).toISOString().slice(0, 10);
  /** Largest amount first, regardless of sign. */
  const pnlBy = (keyOf: (trade: ClosedTrade) => string) => {
    const results = tellBy(
      trades,
      (trade) => keyOf(trade),
      (lot) => cents(earned(lot)),
    );
    return Object.fromEntries(Object.entries(results).sort(([, a], [, b]) => Math.abs(b) - Math.abs(a)));
  };
  const group = (lot: readonly ClosedTrade[]): JournalGroup => ({
    pnl_usd: cents(earned(lot)),
    count: lot.length,
    wins: lot.filter(isWin).length,
    losses: lot.filter(isLoss).length,
    months: [...new Set(lot.map((trade) => local(trade).getUTCMonth() + 1))].sort((a, b) => a - b),
  });
  const playbookGroup = (lot: readonly ClosedTrade[]): PlaybookGroup => {
    // Trades without a planned risk have no multiple and don't pull the average down.
    const averageR = mean(lot.map((trade) => tradeRecord(trade).r_multiple));
    // All trades of a lot share a playbook, so the first one can speak for the group.
    const { name = '', target_r = null } = (lot[0] && labelsOf(lot[0]).playbook) ?? {};
    return { ...group(lot), name, target_r, avg_r: averageR?.dp(8).toNumber() ?? null };
  };

  const pnl = earned(trades);
  const averageRatio = mean(trades.map((trade) => tradeRecord(trade).rr));
  const [won, lost] = [trades.filter(isWin), trades.filter(isLoss)];
  // The loss is made positive, so that the profit factor is positive too. `avg_loss` gets its sign
  // back by dividing by a negative count.
  const [grossWin, grossLoss] = [earned(won), earned(lost).abs()];
  const results = trades.map((trade) => trade.pnl.toNumber());
  const byDay = tellBy(trades, dayOf, (lot) => {
    const { pnl_usd, count, wins, losses } = group(lot);
    return { pnl: pnl_usd, trades: count, wins, losses };
  });
  // Best day first. With a single day it is both the best and the worst, and without trades both
  // are undefined and end up as null.
  const days = Object.entries(byDay).sort(([, a], [, b]) => b.pnl - a.pnl);
  const [best, worst] = [days[0], days.at(-1)];
  // A wallet opened after the span has no part in its capital.
  const during = wallets.filter(({ openedAt: since }) => since < span.to);
  const [before, end] = endsOfSpan(span, account.now());
  // Money that came in during the span counts in full, whenever it arrived: 10,000 at the start
  // and 10,000 later make 20,000, of which a profit of 200 is 1 %.
  const capital = capitalAt(account, during, before).plus(flowsBetween(account, during, before, end));
  const fall = deepestFall(account, before, end);
  const startsLate = opened !== null && opened > span.from;

  // Ratios are null where their divisor would be zero. Expectancy divides by wins and losses only,
  // leaving out even trades. A trade with several tags counts under each of them, so those groups
  // can add up to more than the total, and one without a playbook is missing from `by_playbook`.
  // The capital report is spread last, so its fields would win over others of the same name.
  return {
    account: filter,
    pnl_usd: cents(pnl),
    pnl_pct: capital.gt(0) ? pnl.div(capital).times(100).dp(4).toNumber() : null,
    pct_tracked_from: startsLate ? isoTime(opened + offset).slice(0, 10) : null,
    wins: won.length,
    losses: lost.length,
    trades_total: trades.length,
    win_rate: winRate(trades),
    best_trade: trades.length > 0 ? Math.max(...results) : null,
    worst_trade: trades.length > 0 ? Math.min(...results) : null,
    avg_rr: averageRatio && cents(averageRatio),
    profit_factor: grossLoss.gt(0) ? cents(grossWin.div(grossLoss)) : null,
    gross_win: cents(grossWin),
    gross_loss: cents(grossLoss),
    expectancy: won.length + lost.length > 0 ? cents(pnl.div(won.length + lost.length)) : null,
    avg_win: won.length > 0 ? cents(grossWin.div(won.length)) : null,
    avg_loss: lost.length > 0 ? cents(grossLoss.div(-lost.length)) : null,
    max_dd_intraday: fall,
    max_drawdown_pct: fall,
    max_dd_since: opened === null ? null : isoTime(opened + offset).slice(0, 10),
    longest_winning_streak: longestRow(trades, isWin),
    longest_losing_streak: longestRow(trades, isLoss),
    by_source: pnlBy(({ position }) => position.source),
    by_source_stats: tellBy(
      trades,
      ({ position }) => position.source,
      (lot) => ({ ...group(lot), wr: winRate(lot) }),
    ),
    by_entry_method: pnlBy(({ position }) => position.plan.entryMethod),
    by_setup: pnlBy(({ position }) => position.plan.setup ?? 'NO_SETUP'),
    by_close_reason: tellBy(
      trades,
      ({ reason }) => reason,
      (lot) => lot.length,
    ),
    by_custom_tag: tellBy(trades, (trade) => labelsOf(trade).tags, group),
    by_playbook: tellBy(trades, (trade) => labelsOf(trade).playbook?.id ?? [], playbookGroup),
    by_day: byDay,
    by_hour: pnlBy((trade) => `${local(trade).getUTCHours()}`),
    best_day: best?.[0] ?? null,
    best_day_pnl: best?.[1].pnl ?? null,
    worst_day: worst?.[0] ?? null,
    worst_day_pnl: worst?.[1].pnl ?? null,
    ...capitalReport(account, span, offset),
  };
}
