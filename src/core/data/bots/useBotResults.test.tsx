// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { equitySummaryQuery } from '#core/data/equity';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { signInAs } from '#core/session/fakeSession';
import type { ExchangeCapital } from '#engines/bots/capitalByExchange';
import { toDcaBot } from '#engines/bots/DcaBot';
import { toGridBot } from '#engines/bots/GridBot';
import { wireDca, wireGrid } from '#engines/bots/sampleBots';
import { changeBotMutation } from './changeBotMutation';
import { type BotResult, useBotResults } from './useBotResults';
import { useBusyBots } from './useBusyBots';
import { useCapitalByExchange } from './useCapitalByExchange';

/**
 * One lot of 0.01 bought at 60,000, which gains 100 at the stubbed price of 70,000.
 */
const open_lots = [{ p: 60_000, q: 0.01, side: 'long' }];
const grid = toGridBot({ ...wireGrid, open_lots }, Date.now());
/**
 * Invested 600 at leverage 5, hence the expected capital of 600 / 5 = 120.
 */
const dca = toDcaBot({ ...wireDca, holdings: 0.01, invested_usd: 600, avg_entry_usd: 60_000, leverage: 5 }, Date.now());

/**
 * Each render overwrites these variables, so the tests read what the components last got.
 */
let resultOf: ReturnType<typeof useBotResults>;
let listed: readonly BotResult[];
let opened: BotResult;
let busy: ReadonlySet<unknown>;
let capital: readonly ExchangeCapital[];
let pauseIt: () => void;

function List() {
  resultOf = useBotResults([grid, dca]);
  listed = [grid, dca].map(resultOf);
  busy = useBusyBots();
  capital = useCapitalByExchange();
  return null;
}

/**
 * Calls the hook separately from `List` and with fewer bots, so that the tests can compare the
 * results of two callers.
 */
function Page() {
  opened = useBotResults([grid])(grid);
  const { run } = useServiceMutation(changeBotMutation);
  pauseIt = () => run({ bot: grid, act: 'pause' });
  return null;
}

/**
 * Moves the fake clock on inside React's `act`, so that stubbed answers arrive and the components
 * render with them.
 */
const answersCome = () => act(() => vi.advanceTimersByTimeAsync(100));
let finishPause = () => {};
let isLost = false;

beforeEach(async () => {
  vi.useFakeTimers();
  isLost = false;
  signInAs('ana');
  stubService({
    'GET /markets/all-tickers?exchange=bybit': () =>
      isLost ? Promise.reject(new Error('offline')) : { tickers: { BTCUSDT: { last_price: 70_000 } } },
    'GET /grid': () => ({ items: [wireGrid] }),
    'GET /dca': () => ({ items: [] }),
    'PATCH /grid/grid-1/pause': () =>
      new Promise((done) => {
        // The request stays open until a test calls this, which keeps the pause running for as
        // long as the test needs.
        finishPause = () => done({});
      }),
  });
  // Comes after the session and the stubs, because drawing already starts requests.
  await draw([<List key="list" />, <Page key="page" />]);
  await answersCome();
});
afterEach(async () => {
  await clearPage();
  // The query client is shared by the tests, so prices left in its cache would reach the next one.
  queryClient.clear();
  vi.useRealTimers();
});

test('a list and a page show the same results, from one price', async () => {
  const [ofGrid, ofDca] = listed;
  // The lot's gain is 0.01 × (70,000 − 60,000) = 100, before the deduction.
  expect(ofGrid).toMatchObject({ price: 70_000, realized: 12.5, unrealized: 100 - 0.78, capital: 300 });
  expect(ofDca).toMatchObject({ price: 70_000, unrealized: 100 - 0.715, capital: 120 });
  // `toBe` demands the very same object, not just equal numbers, although two components asked for
  // it.
  expect(opened).toBe(ofGrid);
});

test("without new prices the last result stays, a changed bot has the service's own, and both count as old", async () => {
  const [before] = listed;
  isLost = true;
  await act(() => vi.advanceTimersByTimeAsync(40_000));
  expect(listed[0]).toEqual({ ...before, isOld: true });
  // The copy differs from the listed grid in `pnlUnreal`, so the result computed earlier is not
  // reused and the bot's own −102 appears.
  expect(resultOf({ ...grid, pnlUnreal: -102 })).toMatchObject({ unrealized: -102, isOld: true });
  isLost = false;
  await act(() => vi.advanceTimersByTimeAsync(40_000));
  expect(listed[0]).toEqual({ ...before, isOld: false });
});

test('a bot with a running act is busy on every screen', async () => {
  pauseIt();
  await answersCome();
  // The pause was started in `Page`, but `busy` is read in `List`.
  expect([...busy]).toEqual(['grid-1']);
  finishPause();
  await answersCome();
  expect([...busy]).toEqual([]);
});

test('the capital of bots is computed from what is loaded so far', async () => {
  // The grid's 300 is known from its list while the equity, not loaded yet, counts as 0. The DCA
  // bot adds nothing, since the stubbed DCA list is empty.
  expect(capital).toMatchObject([{ exchange: 'bybit', equity: 0, committed: 300 }]);
  const summary = JSON.parse('{"per_exchange_slot":{"bybit":{"manual":"1000"}}}');
  // Put straight into the cache, as no stub answers for the summary. Its amount is the text
  // "1000", which must come out as a number, leaving 1000 − 300 = 700 free.
  queryClient.setQueryData(equitySummaryQuery().queryKey, summary);
  await answersCome();
  expect(capital).toMatchObject([{ exchange: 'bybit', equity: 1000, committed: 300, free: 700 }]);
});
