// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { Ago } from './Ago';
import { Countdown } from './Countdown';

// The page is cleared while the fake timers are still installed, so that the shared timer is
// stopped by the same clock that started it.
afterEach(async () => {
  await clearPage();
  vi.useRealTimers();
});

test('many countdowns and ages share one timer, which stops with the last of them', async () => {
  // Months count from 0 in `Date.UTC`, so 2 is March, as in the ISO string below.
  const now = Date.UTC(2026, 2, 1, 12);
  vi.useFakeTimers({ now });
  const { page } = await draw(
    <>
      <Countdown to={now + 3_725_000} /> <Countdown to="2026-03-01T12:00:02Z" /> <Countdown to={null} />{' '}
      <Ago since={now / 1000 - 58} />
    </>,
  );
  // 3,725,000 ms are 1 h, 2 min and 5 s.
  expect(page.textContent).toBe('01:02:05 00:00:02 — 58 detik lalu');
  expect(vi.getTimerCount()).toBe(1);
  await act(() => vi.advanceTimersByTimeAsync(3000));
  // The second countdown ended a second ago and stays at zero; 58 + 3 = 61 seconds read as one
  // minute.
  expect(page.textContent).toBe('01:02:02 00:00:00 — 1 menit lalu');
  await clearPage();
  expect(vi.getTimerCount()).toBe(0);
});
