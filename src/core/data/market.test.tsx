// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { queryClient } from '#core/query/queryClient';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { signInAs } from '#core/session/fakeSession';
import { tickerQuery, tvRatingQuery } from './market';
import { detectedBreakdownQuery } from './zones';

/**
 * Overwritten at each render, so it tells what the latest one had: price, rating and zones, in
 * this order.
 */
let shown: readonly boolean[];

function Chart({ pair }: { readonly pair: string }) {
  const price = useServiceQuery(tickerQuery(pair, 'bybit'));
  const rating = useServiceQuery(tvRatingQuery(pair, '60'));
  const zones = useServiceQuery(detectedBreakdownQuery(pair, true));
  shown = [price, rating, zones].map(({ data }) => data !== undefined);
  return null;
}

beforeEach(() => {
  vi.useFakeTimers();
  signInAs('ana');
  // One body serves all three requests, since `Chart` only looks at whether data is there.
  vi.stubGlobal('fetch', async () => Response.json({ last_price: '64000' }));
});

// The page goes first, so that no mounted component asks again when the cache is emptied.
afterEach(async () => {
  await clearPage();
  queryClient.clear();
  vi.useRealTimers();
});

test('price, rating and zones of a pair disappear at once when the chart switches to another one', async () => {
  const { show } = await draw(<Chart pair="BTCUSDT" />);
  await act(() => vi.advanceTimersByTimeAsync(100));
  expect(shown).toEqual([true, true, true]);
  // Requests for the second pair never end. Whatever still shows after the switch could only be
  // the first pair's data.
  vi.stubGlobal('fetch', () => new Promise(() => {}));
  await show(<Chart pair="ETHUSDT" />);
  expect(shown).toEqual([false, false, false]);
});

test('a trader who comes back to the page gets the current price', async () => {
  const visibility = vi.spyOn(document, 'visibilityState', 'get');
  await draw(<Chart pair="BTCUSDT" />);
  await act(() => vi.advanceTimersByTimeAsync(100));
  visibility.mockReturnValue('hidden');
  // After 49 seconds the price is far older than its `staleTime` of 3 seconds, so the return has a
  // reason to fetch.
  await act(() => vi.advanceTimersByTimeAsync(49_000));
  // The new price is offered only while the page is hidden; the cache can't have it from the first
  // request.
  vi.stubGlobal('fetch', async () => Response.json({ last_price: '60000' }));
  visibility.mockReturnValue('visible');
  document.dispatchEvent(new Event('visibilitychange'));
  // This wait is much shorter than the poll of 5 seconds, so the trader doesn't depend on the next
  // poll.
  await act(() => vi.advanceTimersByTimeAsync(100));
  expect(queryClient.getQueryData(tickerQuery('BTCUSDT', 'bybit').queryKey)?.last_price).toBe('60000');
});
