// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import type { Ticker } from '#records/market';
import { freshLastPrice } from './tickerFreshness';
import { useLivePriceLookup } from './useLivePriceLookup';

/**
 * Holds the lookup that the latest render returned, so a test can ask for more pairs after
 * drawing. Its answers are fixed by that render: they turn to null with age only if the component
 * has been drawn again.
 */
let priceOf: ReturnType<typeof useLivePriceLookup>;

function Bots({ exchanges }: { readonly exchanges: readonly (string | null)[] }) {
  priceOf = useLivePriceLookup(exchanges);
  shown = priceOf('BTCUSDT', 'bybit');
  return null;
}
let shown: number | null;

async function show(exchanges: readonly (string | null)[]): Promise<void> {
  await draw(<Bots exchanges={exchanges} />);
  // Lets the stubbed answers arrive and be drawn, while staying well below the polling interval of
  // 5 seconds.
  await pass(100);
}

const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const seconds = () => Math.floor(Date.now() / 1000);
const tickers = { BTCUSDT: { last_price: '64000.5' }, ETHUSDT: { last_price: 0 } };

beforeEach(() => {
  // A whole second, because `seconds()` rounds down and a Date header carries no milliseconds.
  // Faking the timers also moves `Date.now()` along with `pass`.
  vi.useFakeTimers({ now: Date.UTC(2026, 2, 1, 12) });
});

afterEach(async () => {
  // Unmounts first, so that no mounted component still observes the queries when the cache is
  // emptied.
  await clearPage();
  queryClient.clear();
  vi.useRealTimers();
});

test('each exchange is asked once, and a pair without a price gets none', async () => {
  const asked = stubService({ 'GET /markets/all-tickers?exchange=bybit': () => ({ tickers, at: seconds() }) });
  await show(['BYBIT', null, '', 'bybit']);
  expect(asked).toHaveLength(1);
  const asks = [
    ['btcusdt', 'Bybit'],
    ['ETHUSDT', 'bybit'],
    ['DOTUSDT', 'bybit'],
    ['BTCUSDT', 'okx'],
  ] as const;
  // Case is ignored for pair and exchange. The others give null for a price of 0, a pair that the
  // answer lacks, and an exchange that was not passed to the hook.
  expect(asks.map(([pair, exchange]) => priceOf(pair, exchange))).toEqual([64000.5, null, null, null]);
});

test('of ten exchanges only the first nine are polled', async () => {
  // Given in reverse to show that names are sorted before the cut: a to i stay and j is dropped.
  // Cutting first would keep j.
  const names = [...'jihgfedcba'];
  const answer = () => ({ tickers });
  stubService(Object.fromEntries(names.map((name) => [`GET /markets/all-tickers?exchange=${name}`, answer])));
  await show(names);
  expect([priceOf('BTCUSDT', 'i'), priceOf('BTCUSDT', 'j')]).toEqual([64000.5, null]);
});

const MINUTES = 60_000;

// Columns after the name: age of the data in seconds, wait after the fetch in ms, how far the
// service's clock is ahead of the device's in ms, and the expected price.
test.each([
  ['fetched 29 seconds ago', 0, 29_000, 0, 64000.5],
  ['fetched longer ago', 0, 31_000, 0, null],
  ['89 seconds old by the time of the service', 89, 0, 0, 64000.5],
  ['older by that time', 91, 0, 0, null],
  ['dated in the future', -30, 0, 0, null],
  ['fetched by a device whose clock is slow', 0, 0, 10 * MINUTES, 64000.5],
  ['fetched by a device whose clock is fast', 0, 0, -10 * MINUTES, 64000.5],
  ['old, on a device whose clock is slow', 91, 0, 10 * MINUTES, null],
])('a price is used only while it is recent: one that was %s', async (_, age, wait, ahead, expected) => {
  // Once set, polls stay unanswered, so the first snapshot ages instead of being replaced during
  // the wait.
  let isSilent = false;
  const answer = () =>
    Response.json(
      { tickers, at: seconds() + ahead / 1000 - age },
      { headers: { Date: new Date(Date.now() + ahead).toUTCString() } },
    );
  stubService({
    'GET /markets/all-tickers?exchange=bybit': () => (isSilent ? new Promise<never>(() => {}) : answer()),
  });
  await show(['bybit']);
  isSilent = true;
  await pass(wait);
  expect([shown, priceOf('BTCUSDT', 'bybit')]).toEqual([expected, expected]);
});

const ticker: Ticker = {
  last_price: '64000.5',
  index_price: 0,
  mark_price: 0,
  price_24h_pct: 0,
  high_24h: 0,
  low_24h: 0,
  turnover_24h: 0,
  open_interest: 0,
  funding_rate: 0,
  next_funding_time: 0,
  bid_price: 0,
  ask_price: 0,
};

// Age is `now` minus `dataUpdatedAt`: 60,001 - 1 is exactly a minute and still valid, and 15,002 -
// 1 is one ms too old after a failure. An update later than `now` gives null too.
test.each([
  [{ data: ticker, status: 'success', dataUpdatedAt: 1 }, 60_001, 64000.5],
  [{ data: ticker, status: 'success', dataUpdatedAt: 1 }, 61_001, null],
  [{ data: ticker, status: 'success', dataUpdatedAt: 2 }, 1, null],
  [{ data: ticker, status: 'error', dataUpdatedAt: 1 }, 15_001, 64000.5],
  [{ data: ticker, status: 'error', dataUpdatedAt: 1 }, 15_002, null],
  [{ data: undefined, status: 'pending', dataUpdatedAt: 0 }, 2, null],
  [undefined, 2, null],
])('the price of a ticker is valid for a minute, after a failure for 15 seconds: %j at %i', (result, now, expected) => {
  expect(freshLastPrice(result, now)).toBe(expected);
});
