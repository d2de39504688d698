/*
 * Merges closed trades and bot closings into results by day and month and counts by close reason.
 * Both sources are first brought to one shape, tallies by day and counts by reason, and then
 * joined. Months are built from the daily tallies, so they leave out whatever has no day.
 */
import type { DayFigures, JournalBotsReport } from '#records/journal';
import type { JournalAccountFilter } from './accountFilter';
import { closingTime, unitsOf } from './botUnits';
import { sumByKey, type Told, tellByKey } from './byKey';
import { botCloseCode } from './closeReasons';
import { type DatedTrade, isClosed } from './DatedTrade';
import { joinTallies, type Tally, tallyOf } from './tally';

interface Closings {
  readonly byDay: Told<Tally>;
  readonly byReason: Told<number>;
}

/**
 * A trade without a readable closing time is missing from the days, yet its reason still counts.
 */
const closedTrades = (trades: readonly DatedTrade[]): Closings => ({
  byDay: tellByKey(
    trades,
    ({ closed }) => (closed ? [closed.day] : []),
    (lot) => tallyOf(lot.map(({ trade }) => trade.pnl)),
  ),
  byReason: sumByKey(
    trades,
    ({ trade }) => trade.close_reason,
    () => 1,
  ),
});

/** Prefers the service's own counts, because its list of closings may be cut. */
function closedByBots(report: JournalBotsReport): Closings {
  // The daily sums decide for both parts: if only the reasons are absent, they stay empty instead
  // of being counted from the list.
  if (report.units_by_day) return { byDay: report.units_by_day, byReason: report.units_by_reason ?? {} };
  const units = unitsOf(report);
  return {
    byDay: tellByKey(
      units,
      ({ ts }) => [closingTime(ts).day],
      (lot) => tallyOf(lot.map(({ pnl }) => pnl)),
    ),
    byReason: sumByKey(units, botCloseCode, () => 1),
  };
}

function figuresOf(lot: readonly (readonly [string, Tally])[]): DayFigures {
  const { pnl, count, wins, losses } = joinTallies(lot.map(([, tally]) => tally));
  return { pnl, trades: count, wins, losses };
}

/**
 * Results by day and by month (1 to 12), and counts by close reason. Includes bot closings unless `filter` is `manual`.
 */
export function aggregateByDayMonthReason(
  entries: readonly DatedTrade[],
  report: JournalBotsReport | undefined,
  filter: JournalAccountFilter,
) {
  // The filter decides on bots only; `entries` must already match it.
  const bots = report && filter !== 'manual' ? [closedByBots(report)] : [];
  const closings = [closedTrades(entries.filter(isClosed)), ...bots];
  // A day with both trades and bot closings appears twice here, and grouping joins the two. Months
  // drop the year: `2025-03-09` and `2026-03-01` both fall under 3.
  const days = closings.flatMap(({ byDay }) => Object.entries(byDay));
  return {
    byDay: tellByKey(days, ([day]) => [day], figuresOf),
    byMonth: tellByKey(days, ([day]) => [Number(day.slice(5, 7))], figuresOf),
    byCloseReason: sumByKey(
      closings.flatMap(({ byReason }) => Object.entries(byReason)),
      ([code]) => code,
      ([, count]) => count,
    ),
  };
}
