// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { DEFAULT_PAIR_VIEW } from '#core/format/pairView';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { useLivePrice } from './useLivePrice';

/**
 * Checks which price the hook gives while requests are pending, fail and finally succeed. The list
 * says 90 and the service 100, so each value in `price` tells its source, and 0 means unknown.
 */
const LISTED = { ...DEFAULT_PAIR_VIEW, price: 90 };

let price: number;

function Panel() {
  price = useLivePrice(LISTED, 'bybit').price;
  return null;
}

beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(async () => {
  await clearPage();
  queryClient.clear();
  vi.useRealTimers();
});

test('the price of a list is used until the first request has failed, and never again', async () => {
  let works = false;
  stubService({
    [`GET /markets/pair/${LISTED.sym}?exchange=bybit`]: async () => {
      await new Promise((resolve) => setTimeout(resolve, 500));
      return works ? { last_price: '100' } : new Response('', { status: 502 });
    },
  });
  await draw(<Panel />);
  expect(price).toBe(90);
  await act(() => vi.advanceTimersByTimeAsync(600));
  const seen = new Set<number>();
  for (let step = 0; step < 300; step += 1) {
    // Steps are shorter than the 500 ms of a request, so the wait for a repeated request is seen
    // too. It is pending like the first one, but must not bring back the 90.
    await act(() => vi.advanceTimersByTimeAsync(100));
    seen.add(price);
  }
  expect([...seen]).toEqual([0]);
  works = true;
  // Leaves time for the next attempt, whenever it is due.
  for (let second = 0; second < 60; second += 1) await act(() => vi.advanceTimersByTimeAsync(1000));
  expect(price).toBe(100);
});
