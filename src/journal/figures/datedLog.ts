import { DAY_MS, HOUR_MS, MINUTE_MS } from '#base/durations';
import type { JournalTrade } from '#records/journal';
import type { DayText, UnixMs } from '#records/units';
import type { DatedTrade } from './DatedTrade';
import { daysOfWeek, type JournalPeriod } from './days';

/** How far trades may be out of order and still get the right year. */
const GRACE_MS = 30 * DAY_MS;

/** "14:05", or "03-01 14:05" */
const TIME = /^(?:((?:0[1-9]|1[0-2])-\d\d)\s+)?(\d{1,2}):(\d\d)/;

/** Upper limit for the dates of a period's trades, from which their year is found. */
function endOf(period: JournalPeriod, date: DayText): UnixMs {
  if (period === 'weekly') return Date.parse(daysOfWeek(date)[6] ?? '') + DAY_MS;
  // Midnight may have passed since the page determined today's date.
  if (period === 'all-time') return Date.parse(date) + 2 * DAY_MS;
  return Date.UTC(Number(date.slice(0, 4)) + 1, 0);
}

interface Day {
  readonly text: DayText;
  readonly month: number;
  readonly midnight: UnixMs;
}

/** Latest day before `before` that is written as `monthAndDay`, such as "03-01". */
function findDay(monthAndDay: string, before: UnixMs): Day | null {
  const [month, dayOfMonth] = [Number(monthAndDay.slice(0, 2)), Number(monthAndDay.slice(3))];
  const lastYear = new Date(before - 1).getUTCFullYear();
  // 29 February can be up to eight years ago.
  for (let year = lastYear; year >= lastYear - 8; year -= 1) {
    const midnight = Date.UTC(year, month - 1, dayOfMonth);
    if (midnight < before && new Date(midnight).getUTCDate() === dayOfMonth)
      return { text: `${year}-${monthAndDay}`, month, midnight };
  }
  return null;
}

/** `findDay` that remembers its last result, because trades of one day follow each other. */
function createDays(): typeof findDay {
  let [last, day]: [string, Day | null] = ['', null];
  return (monthAndDay, before) => {
    if (monthAndDay !== last) [last, day] = [monthAndDay, findDay(monthAndDay, before)];
    return day;
  };
}

function addDates(entries: readonly JournalTrade[], period: JournalPeriod, date: DayText): readonly DatedTrade[] {
  let before = endOf(period, date);
  const dayOf = createDays();
  return entries
    .toReversed()
    .map((trade): DatedTrade => {
      const found = TIME.exec(trade.time);
      const day = dayOf(found?.[1] ?? date.slice(5), before);
      const hour = Number(found?.[2]);
      if (!found || !day || hour > 23) return { trade, time: trade.time, closed: null };
      const wallClock = day.midnight + hour * HOUR_MS + Number(found[3]) * MINUTE_MS;
      if (period === 'all-time' && trade.outcome !== 'open') before = Math.min(before, wallClock + GRACE_MS);
      const time = period === 'all-time' ? `${day.text.slice(0, 4)}-${trade.time}` : trade.time;
      return { trade, time, closed: { day: day.text, month: day.month, hour, wallClock } };
    })
    .toReversed();
}

/** Dated logs by their answer, so that going back to a cached period costs nothing. */
const datedLogs = new WeakMap<readonly JournalTrade[], { readonly of: string; readonly log: readonly DatedTrade[] }>();

/**
 * Adds the missing years to the log of a period, which must be oldest first: a week may span two years, and the years
 * of the log of all time follow from its order alone.
 */
export function datedLog(
  entries: readonly JournalTrade[],
  period: JournalPeriod,
  date: DayText,
): readonly DatedTrade[] {
  const of = `${period} ${date}`;
  const known = datedLogs.get(entries);
  if (known?.of === of) return known.log;
  const log = addDates(entries, period, date);
  datedLogs.set(entries, { of, log });
  return log;
}
