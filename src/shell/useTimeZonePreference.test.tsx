// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { pause } from '#base/pause';
import { preferencesQuery } from '#core/data/profile';
import { calendarDayKey } from '#core/format/timeZone';
import { queryClient } from '#core/query/queryClient';
import { signInAs } from '#core/session/fakeSession';
import { useTimeZonePreference } from './useTimeZonePreference';

/**
 * Already 03:00 on 15 May in Jakarta, but still the afternoon of 14 May in New York, so the day
 * tells the two zones apart.
 */
const LATE = new Date('2026-05-14T20:00:00Z');

/**
 * Calls the hook and shows only the day, so the page's text proves that a new zone renders the
 * caller again.
 */
function Day() {
  useTimeZonePreference();
  return calendarDayKey(LATE);
}

/**
 * Writes the preferences straight into the query cache, without a request.
 */
const prefer = (timezone: string, theme: 'dark' | 'light' = 'dark') =>
  act(async () => {
    queryClient.setQueryData(preferencesQuery().queryKey, { language: 'id', timezone, theme });
    // Components are notified in a task of its own.
    await pause(0);
  });

test('days follow the preferred time zone, and are refetched only when that changes', async () => {
  const invalidate = vi.spyOn(queryClient, 'invalidateQueries');
  // Empties the recorded calls as it reads them, so each check sees only those since the last one.
  const asked = () => invalidate.mock.calls.splice(0).map(([filter]) => filter?.queryKey);
  const { page } = await draw(<Day />);
  expect(page.textContent).toBe('2026-05-15');
  await prefer('Asia/Jakarta (WIB, UTC+7)');
  // The page showed Jakarta's day before this preference came, so the zone stays the same.
  expect(asked()).toEqual([]);

  await prefer('America/New_York (EST, UTC-5)');
  expect(page.textContent).toBe('2026-05-14');
  expect(asked()).toEqual([['journal'], ['profile', 'equity-history']]);
  // Only the theme differs: the effect runs for the new preferences, but finds the same zone.
  await prefer('America/New_York (EST, UTC-5)', 'light');
  expect(asked()).toEqual([]);
});

test('a zone that was chosen on another device applies on the return to the page', async () => {
  signInAs('ana');
  await prefer('Asia/Jakarta (WIB, UTC+7)');
  const { page } = await draw(<Day />);
  expect(page.textContent).toBe('2026-05-15');
  // The cache still holds Jakarta, so New York can only come from a new request.
  vi.stubGlobal('fetch', async () => Response.json({ timezone: 'America/New_York (EST, UTC-5)' }));
  window.dispatchEvent(new Event('focus'));
  await vi.waitFor(() => expect(page.textContent).toBe('2026-05-14'));
});
