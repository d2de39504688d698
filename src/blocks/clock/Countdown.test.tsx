// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { afterEach, expect, test, vi } from 'vitest';
import { Ago } from './Ago';
import { Countdown } from './Countdown';

afterEach(() => {
  vi.useRealTimers();
});

test('many countdowns and ages run on one clock, which stops with the last of them', async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  const now = Date.UTC(2026, 2, 1, 12);
  vi.useFakeTimers({ now });
  const page = document.createElement('div');
  const root = createRoot(page);
  await act(async () =>
    root.render(
      <>
        <Countdown to={now + 3_725_000} /> <Countdown to="2026-03-01T12:00:02Z" /> <Countdown to={null} />{' '}
        <Ago since={now / 1000 - 58} />
      </>,
    ),
  );
  expect(page.textContent).toBe('01:02:05 00:00:02 — 58 detik lalu');
  expect(vi.getTimerCount()).toBe(1);
  await act(() => vi.advanceTimersByTimeAsync(3000));
  expect(page.textContent).toBe('01:02:02 00:00:00 — 1 menit lalu');
  act(() => root.unmount());
  expect(vi.getTimerCount()).toBe(0);
});
