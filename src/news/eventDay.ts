import { HOUR_MS } from '#base/durations';
import type { NEWS_IMPACTS, NEWS_PERIODS } from '#core/choices/newsFilters';
import { calendarDayKey } from '#core/format/timeZone';
import { serviceNow } from '#core/http/serviceClock';
import type { CalendarEvent } from '#records/news';
import type { DayText, IsoTime } from '#records/units';
import type { Tone } from '#ui/tone';

type Period = (typeof NEWS_PERIODS)[number]['value'];

/** Filters of the calendar. */
export interface CalendarChoice {
  /** Hours ahead. */
  readonly period: Period;
  readonly impact: (typeof NEWS_IMPACTS)[number]['value'];
  /**
   * Time range of `period` when it was chosen. It stays fixed, so that the calendar does not change while it is read.
   */
  readonly window: { readonly since: IsoTime; readonly until: IsoTime };
}

export function windowOf(period: Period): CalendarChoice['window'] {
  const now = serviceNow();
  return { since: new Date(now).toISOString(), until: new Date(now + period * HOUR_MS).toISOString() };
}

/** Events without an impact count as low. */
export const impactOf = ({ impact }: CalendarEvent) => impact ?? 'low';

export const IMPACT_TONES: { readonly [Impact in ReturnType<typeof impactOf>]: Tone } = {
  high: 'bear',
  medium: 'warn',
  low: 'quiet',
};

/** Groups events by day, in the user's time zone or in UTC. */
export function eventDays(
  events: readonly CalendarEvent[],
  impact: CalendarChoice['impact'],
  inUtc: boolean,
): readonly (readonly [DayText, readonly CalendarEvent[]])[] {
  const days = new Map<DayText, CalendarEvent[]>();
  for (const event of events) {
    const at = new Date(event.starts_at);
    if (Number.isNaN(at.getTime()) || (impact !== 'all' && event.impact !== impact)) continue;
    const day = calendarDayKey(at, inUtc);
    days.set(day, [...(days.get(day) ?? []), event]);
  }
  return [...days].sort(([one], [other]) => (one < other ? -1 : 1));
}
