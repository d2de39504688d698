/*
 * Checks which day an event falls on, which events the filter keeps, and their order.
 */
import { afterEach, expect, test } from 'vitest';
import { setTimeZone } from '#core/format/timeZone';
import type { CalendarEvent } from '#records/news';
import { eventDays } from './eventDay';

const event = (id: string, starts_at: string, impact?: CalendarEvent['impact']): CalendarEvent => ({
  ...{ id, starts_at, title: id, currency: 'USD', country: null },
  ...(impact && { impact }),
});

/**
 * The third has no impact, so only "all" keeps it. The last has an unreadable time and never
 * appears.
 */
const EVENTS = [
  event('late', '2026-05-14T23:30:00Z', 'high'),
  event('early', '2026-05-14T02:00:00Z', 'high'),
  event('small', '2026-05-14T03:00:00Z'),
  event('never', 'soon', 'high'),
];
const names = (days: ReturnType<typeof eventDays>) => days.map(([day, events]) => [day, events.map(({ id }) => id)]);

// The zone outlives a test, so it is reset.
afterEach(() => setTimeZone(null));

test('an event late in the evening in UTC is on the next day in Jakarta', () => {
  // Jakarta is seven hours ahead: 23:30 becomes 06:30 on the 15th.
  setTimeZone('Asia/Jakarta');
  expect(names(eventDays(EVENTS, 'high', false))).toEqual([
    ['2026-05-14', ['early']],
    ['2026-05-15', ['late']],
  ]);
  // Events of one day keep the order they came in.
  expect(names(eventDays(EVENTS, 'all', true))).toEqual([['2026-05-14', ['late', 'early', 'small']]]);
});
