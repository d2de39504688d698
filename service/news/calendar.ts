/*
 * Turns a fixed weekly timetable into dated events for a requested time range, keeping no state
 * between calls. The range is walked week by week, each row of the timetable is placed in that
 * week, and rows outside the range or not due that week are dropped. Times are counted in seconds
 * until an event is built, where they become ISO text.
 */
import { DAY, WEEK } from '#base/durations';
import type { CalendarEvent } from '#records/news';
import type { UnixSeconds } from '#records/units';
import { isoTime } from '#service/isoTime';
import { barStart } from '#service/prices/timeframes';

type Impact = NonNullable<CalendarEvent['impact']>;

/**
 * An event of every week, or of one week (`inWeek`) in every `everyWeeks`. `day` is 0 for Monday, `clock` is in UTC.
 */
type Repeating = readonly [
  day: number,
  clock: string,
  title: string,
  impact: Impact,
  country: string,
  currency: string,
  everyWeeks?: number,
  inWeek?: number,
];

/**
 * An event's id is built from country and start time, not title, so two rows of one country must
 * not meet at the same moment. The two American rows on day 1 at 13:30 never do: a week number
 * with remainder 1 by 4 is odd, and the other row needs an even one.
 */
const EVENTS: readonly Repeating[] = [
  [0, '09:00', 'Business climate index', 'medium', 'Germany', 'EUR'],
  [0, '14:00', 'Manufacturing survey', 'high', 'United States', 'USD'],
  [0, '23:50', 'Money supply', 'low', 'Japan', 'JPY'],
  [1, '04:00', 'Trade balance', 'medium', 'Indonesia', 'IDR'],
  [1, '13:30', 'Consumer prices, yearly', 'high', 'United States', 'USD', 4, 1],
  [1, '13:30', 'Producer prices, yearly', 'high', 'United States', 'USD', 2, 0],
  [1, '15:00', 'Consumer confidence', 'medium', 'United States', 'USD'],
  [2, '07:00', 'Consumer prices, yearly', 'high', 'United Kingdom', 'GBP'],
  [2, '12:15', 'Interest rate decision', 'high', 'Euro area', 'EUR', 4, 2],
  [2, '15:30', 'Crude oil stocks', 'low', 'United States', 'USD'],
  [2, '19:00', 'Interest rate decision', 'high', 'United States', 'USD', 4, 3],
  [3, '07:20', 'Interest rate decision', 'high', 'Indonesia', 'IDR', 4, 0],
  [3, '13:30', 'New claims for unemployment benefits', 'high', 'United States', 'USD'],
  [3, '23:30', 'Consumer prices in the capital', 'medium', 'Japan', 'JPY'],
  [4, '08:00', 'Services survey', 'medium', 'Euro area', 'EUR'],
  [4, '13:30', 'Jobs report', 'high', 'United States', 'USD', 4, 0],
  [4, '14:00', 'Consumer sentiment', 'high', 'United States', 'USD'],
  [5, '10:00', 'Speech on digital currencies', 'medium', 'Switzerland', 'CHF'],
  [6, '08:00', 'Meeting of finance ministers', 'high', 'Euro area', 'EUR'],
];

/**
 * Day 1 at '13:30' gives 86400 + 46800 + 1800 = 135000.
 */
function secondsInto(day: number, clock: string): number {
  const [hours = 0, minutes = 0] = clock.split(':').map(Number);
  return day * DAY + hours * 3600 + minutes * 60;
}

/** Events of the economic calendar from `from` until just before `to`, in order. */
export function calendarBetween(from: UnixSeconds, to: UnixSeconds): readonly CalendarEvent[] {
  const found: { readonly time: number; readonly event: CalendarEvent }[] = [];
  for (let week = Number(barStart('W', from)); week < to; week += WEEK) {
    for (const [day, clock, title, impact, country, currency, everyWeeks = 1, inWeek = 0] of EVENTS) {
      const time = week + secondsInto(day, clock);
      // The walk begins at the start of a week, so its first events can lie before `from`. Rows
      // without a rhythm pass the last test, as any whole number leaves 0 when divided by 1.
      if (time < from || time >= to || Math.floor(week / WEEK) % everyWeeks !== inWeek) continue;
      const starts_at = isoTime(time);
      found.push({ time, event: { id: `${country} ${starts_at}`, starts_at, title, impact, currency, country } });
    }
  }
  return found.sort((a, b) => a.time - b.time).map(({ event }) => event);
}
