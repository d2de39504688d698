// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { PairHint } from './PairField';

/**
 * A loaded catalog with nothing typed or found. Each step below overrides only what it is about.
 */
const choice = {
  exchange: 'bybit',
  query: '',
  type: vi.fn(),
  pick: vi.fn(),
  candidates: [],
  found: null,
  price: null,
  isWatched: false,
  isLoading: false,
  hasCatalog: true,
  pair: '',
};

test('matching pairs push the fields below them down only when they are loaded and the user has stopped typing', async () => {
  // The hint waits 500 ms after the last key, so the test moves the clock itself.
  vi.useFakeTimers();
  const { page, show } = await draw(null);
  const type = (query: string, candidates: readonly string[], found: string | null = null) =>
    show(<PairHint choice={{ ...choice, query, candidates, found }} disabled={false} />);
  const offered = () => page.querySelectorAll('button').length;
  // While pairs load, the missing catalog isn't reported yet. The line holds just a space.
  await show(<PairHint choice={{ ...choice, query: 'X', isLoading: true, hasCatalog: false }} disabled={false} />);
  expect(page.textContent?.trim()).toBe('');
  await type('', []);
  await type('S', ['SOLUSDT', 'SUIUSDT', 'XLMUSDT']);
  expect(offered()).toBe(0);
  // Longer than the wait, so typing counts as finished.
  act(() => vi.advanceTimersByTime(1_000));
  expect(offered()).toBe(3);
  await type('SU', ['SUIUSDT', 'SUNUSDT']);
  // Still the three old pairs, not the two new ones.
  expect(offered()).toBe(3);
  // An exact match shows without any wait.
  await type('SUI', ['SUIUSDT'], 'SUIUSDT');
  expect(page.textContent).toContain('SUIUSDT · bybit');
  vi.useRealTimers();
});
