// @vitest-environment happy-dom
import 'fake-indexeddb/auto';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { replayDatasetStore } from '#core/replay/replayDatasetStore';
import type { Candle } from '#records/market';
import type { UnixSeconds } from '#records/units';
import { downloadReplayHistory } from './downloadReplayHistory';
import { openReplayHistory } from './openReplayHistory';

const MINUTE = 60;
const NOW = Date.UTC(2026, 5, 1) / 1000;
/**
 * Pages overlap by one bar, since each includes the time it is asked to reach. So 2500 bars take
 * three pages: 1000, then 1999, then 2998, of which the newest 2500 are kept.
 */
const wanted = { symbol: 'BTCUSDT', tf: '1', exchange: 'bybit', targetBars: 2500 } as const;

/**
 * Vitest moves `vi.mock` calls above the imports, so what their factories use must be hoisted too.
 * Tests replace `answer` on this object, and the mock looks it up at each request.
 */
const service = vi.hoisted(() => ({ answer: (_until: number | undefined): unknown => [] }));
vi.mock('#core/api/market', () => ({
  getCandles: async (_symbol: string, _tf: string, _limit: number, _exchange: string, until?: number) =>
    service.answer(until),
}));
// The rest between two tries takes no time here.
vi.mock('#base/pause', () => ({ pause: () => Promise.resolve() }));
vi.mock('#core/replay/scheduleReplayStatePush', () => ({ scheduleReplayStatePush: vi.fn() }));

const candle = (time: UnixSeconds, close = 100): Candle => ({ time, open: 100, high: 200, low: 50, close, volume: 1 });
/**
 * The damaged page still has 1000 entries, so `pageBack` takes it for a full one and goes on.
 */
const damaged = (bars: readonly Candle[]) => bars.map((bar, index) => (index === 500 ? null : bar));
/** A thousand one-minute bars up to a time, which is included. */
const page = (until = NOW) => Array.from({ length: 1000 }, (_, bar) => candle(until - (999 - bar) * MINUTE));
const never = new AbortController().signal;
const download = (signal = never) => downloadReplayHistory(wanted, signal, () => {});
const stored = async () => (await replayDatasetStore.load('BTCUSDT:1'))?.bars.length;
const keep = (bars: readonly Candle[]) => replayDatasetStore.save({ ...wanted, key: 'BTCUSDT:1', bars, savedAt: 0 });

beforeEach(async () => {
  // Only the clock is faked, which decides whether a stored history is stale. Timers stay real, so
  // that `setTimeout` still fires in the test that cancels during storing.
  vi.useFakeTimers({ toFake: ['Date'], now: NOW * 1000 });
  vi.spyOn(console, 'warn').mockReturnValue();
  // The database outlives a single test, so a history left by the one before would be found again.
  await replayDatasetStore.remove('BTCUSDT:1');
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

test('pages join without gaps or repeated bars, cut to the wanted number', async () => {
  service.answer = page;
  const { candles } = await download();
  expect(candles.map(({ time }) => time)).toEqual(
    Array.from({ length: 2500 }, (_, bar) => NOW - (2499 - bar) * MINUTE),
  );
  expect(await stored()).toBe(2500);
});

test('a damaged candle does not end the download', async () => {
  service.answer = (until) => damaged(page(until));
  expect((await download()).candles).toHaveLength(2500);
});

// The last two columns are the bars kept and the requests made. A repeated page adds nothing, so
// the second request ends the loop. A failing older page is tried three times after the first
// page, which makes four. The young pair's second page has 300 bars, one of them known: 1000 + 299
// = 1299, and a page that is not full is the last.
test.each([
  ['the service ignores how far back to go', () => page(), 1000, 2],
  ['an older page does not come', (until?: number) => (until ? Promise.reject(new Error('cut')) : page()), 1000, 4],
  ['the pair is young', (until?: number) => (until ? page(until).slice(-300) : page()), 1299, 2],
])('a history has what could be loaded when %s', async (_, answer, count, requests) => {
  service.answer = vi.fn(answer);
  expect((await download()).candles).toHaveLength(count);
  expect(service.answer).toHaveBeenCalledTimes(requests);
});

test('a short interruption loses no bars', async () => {
  let requests = 0;
  // The second request is the first try for an older page, and the third repeats it with the same
  // `until`.
  service.answer = (until) => (++requests === 2 ? Promise.reject(new Error('cut')) : page(until));
  expect((await download()).candles).toHaveLength(2500);
});

test('a cancelled download is not stored', async () => {
  const life = new AbortController();
  service.answer = (until) => {
    // The first page is asked for without `until`, so the abort comes when one page has already
    // been loaded and must be thrown away.
    if (until) life.abort();
    return page(until);
  };
  await expect(download(life.signal)).rejects.toThrow();
  expect(await stored()).toBeUndefined();
});

test('a download that is cancelled while it is being stored keeps the history before it', async () => {
  await keep(page().slice(-5));
  const life = new AbortController();
  service.answer = page;
  const { put } = IDBObjectStore.prototype;
  vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (this: IDBObjectStore, value) {
    // The abort waits for a later task, so it arrives after `put` has been called. The five older
    // bars must survive although the write had begun.
    setTimeout(() => life.abort());
    return put.call(this, value);
  });
  await expect(download(life.signal)).rejects.toThrow();
  expect(await stored()).toBe(5);
});

test('without room on the device a history can still be replayed', async () => {
  service.answer = page;
  // The signal is not aborted, so `saveHistory` turns this error into false instead of throwing
  // it, and the download still returns its candles.
  vi.spyOn(replayDatasetStore, 'save').mockRejectedValue(new DOMException('full', 'QuotaExceededError'));
  expect((await download()).candles).toHaveLength(2500);
});

// `age` is how many minutes ago the stored history ends. At 1500, two pages reach back past that
// end and join, while a service that repeats its newest page stops 999 minutes back and leaves a
// gap. At 1, the last bar is 60 seconds old, less than the 120 that make it stale, so nothing is
// requested.
test.each([
  ['is brought up to now', 1500, page, NOW],
  ['keeps its end when newer bars would leave a gap', 1500, () => page(), NOW - 1500 * MINUTE],
  ['is used as it is while no bar has closed since', 1, () => [], NOW - MINUTE],
])('a stored history %s', async (_, age, answer, end) => {
  await keep(page(NOW - age * MINUTE));
  service.answer = answer;
  const candles = (await openReplayHistory(wanted, never))?.candles ?? [];
  expect(candles.at(-1)?.time).toBe(end);
  expect(candles.every(({ time }, bar) => bar === 0 || time - (candles[bar - 1]?.time ?? 0) === MINUTE)).toBe(true);
});

test('a damaged history is ignored', async () => {
  // `JSON.parse` returns `any`, which lets the broken bars past the type check. Fewer than two
  // readable candles count as no history.
  await keep(JSON.parse('[{"time":"?"},null,{"time":60}]'));
  expect(await openReplayHistory(wanted, never)).toBeNull();
});
