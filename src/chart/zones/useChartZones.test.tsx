// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import type { Bars, BarsChange, BarsOrigin } from '#charting/Bars';
import { queryClient } from '#core/query/queryClient';
import { signInAs } from '#core/session/fakeSession';
import { toastStore } from '#core/stores/toastStore';
import { useChartZones } from './useChartZones';

/**
 * In seconds, like the times of bars. Requests carry milliseconds.
 */
const HOUR = 3600;

/** Bars of a chart of which only origin and time matter. */
function createFakeBars() {
  const listeners = new Set<(change: BarsChange) => void>();
  const now: { origin: BarsOrigin; hour: number } = { origin: 'live', hour: 0 };
  // A single bar is enough, because the hook reads only the time of the last one. Each call builds
  // a new array from the current hour.
  const list = () => [{ time: now.hour * HOUR, open: 1, high: 1, low: 1, close: 1, volume: 1 }];
  const bars: Bars = {
    get origin() {
      return now.origin;
    },
    get list() {
      return list();
    },
    get whole() {
      return list();
    },
    interval: HOUR,
    onChange(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    open: () => ({ show() {}, put() {}, close() {} }),
  };
  return {
    bars,
    stand(origin: BarsOrigin, hour: number) {
      // The state must change before the listeners run, because they read `origin` at once.
      Object.assign(now, { origin, hour });
      for (const listener of listeners) listener({ kind: 'replaced' });
    },
  };
}

/**
 * Shared by all tests in this file, so `beforeEach` puts it back to live.
 */
const { bars, stand } = createFakeBars();
let shown: readonly string[];
let requested: (string | null)[];

function Chart({ sym = 'BTCUSDT' }: { readonly sym?: string }) {
  // Each render overwrites `shown`, so a test reads the ids of the latest one.
  shown = useChartZones({ bars, sym, code: '60', isEmbedded: false }).zones.map(({ id }) => id);
  return null;
}

/**
 * One limit is text and the other a number; the tests expect zones with both to be shown.
 */
const zone = { kind: 'zone', direction: 'BUY', zone_low: '1', zone_high: 2, status: 'active' };
const ANSWER_MS = 400;

/** Names each detected zone after the time that was requested. */
async function answer(address: string): Promise<Response> {
  // `URL` needs a base to parse a relative address.
  const { pathname, searchParams } = new URL(address, 'http://localhost');
  // An empty preset leaves the classic levels off, so the overlay requests counted below are those
  // for detected zones.
  if (pathname.endsWith('/detector-preset')) return Response.json({});
  if (pathname.endsWith('/zones')) {
    // Text and number both match the code `60`, while `15` belongs to another timeframe. So
    // `zone_0` and `zone_1` stay and `zone_2` is filtered out.
    const own = ['60', 60, '15'].map((tf, index) => ({ ...zone, id: `zone_${index}`, tf }));
    return Response.json({ items: own });
  }
  const asOf = searchParams.get('as_of');
  // Noted before the delay, so a request counts even if its answer is never used.
  requested.push(asOf);
  await new Promise((done) => setTimeout(done, ANSWER_MS));
  // Turns milliseconds back into hours: 10800000 / 3600 / 1000 gives `hour 3`.
  const id = asOf === null ? 'live' : `hour ${Number(asOf) / HOUR / 1000}`;
  return Response.json({ items: [{ ...zone, id }], pair_unavailable: false, exchange: 'bybit' });
}

/**
 * Runs timers and the promises between them inside `act`, so React has applied the updates when it
 * returns.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  vi.useFakeTimers();
  signInAs('ana');
  requested = [];
  stand('live', 100);
  vi.stubGlobal('fetch', (request: string | Request) => answer(typeof request === 'string' ? request : request.url));
});

afterEach(async () => {
  await clearPage();
  queryClient.clear();
  toastStore.getState().clear();
  vi.useRealTimers();
});

test("shows the user's own zones of this timeframe, then the detected ones", async () => {
  await draw(<Chart />);
  await pass(1000);
  expect(shown).toEqual(['zone_0', 'zone_1', 'live']);
});

test('a replay that is faster than the answers keeps showing zones, and newer ones as they arrive', async () => {
  await draw(<Chart />);
  await pass(1000);
  const seen = new Set<string | undefined>();
  // Steps come every 187.5 ms, but an answer takes 400 ms and the hook waits 250 ms before it
  // reads a step. Sixteen steps last three seconds.
  for (let hour = 1; hour <= 16; hour += 1) {
    await act(async () => stand('replay', hour));
    await pass(187.5);
    // The two own zones take the places 0 and 1, so the detected one is at 2.
    seen.add(shown[2]);
  }
  expect(seen.size).toBeGreaterThan(3);
  // Undefined would mean that the detected zone vanished while the next answer was on its way.
  expect(seen).not.toContain(undefined);
  await pass(2000);
  expect(shown[2]).toBe('hour 16');

  await act(async () => stand('live', 100));
  // No time passes here: going live skips the wait, and the live answer from the start of the test
  // is still cached.
  expect(shown[2]).toBe('live');
});

test('quick steps of a replay send one request, for the last of them', async () => {
  await draw(<Chart />);
  await pass(1000);
  requested = [];
  // The first step starts the timer and the others leave it running. When it fires, it reads the
  // bar of hour 3, so only 10800000 is requested.
  for (const hour of [1, 2, 3]) await act(async () => stand('replay', hour));
  await pass(1000);
  expect(requested).toEqual([String(3 * HOUR * 1000)]);
});

test('a failure shows one toast in a minute, and leaves the other zones', async () => {
  vi.stubGlobal('fetch', async (request: string | Request) => {
    const address = typeof request === 'string' ? request : request.url;
    // Only the overlay requests fail; the user's own zones are still answered.
    return address.includes('chart-overlays') ? Response.json({}, { status: 500 }) : answer(address);
  });
  const { show } = await draw(<Chart />);
  await pass(10_000);
  const toasts = () => toastStore.getState().toasts.length;
  // One toast, and the two own zones remain without the detected one.
  expect([toasts(), shown.length]).toEqual([1, 2]);
  // The whole test lasts 10 + 35 + 10 = 55 seconds, so the failure of the second pair still falls
  // within the minute of the first toast.
  await pass(35_000);
  await show(<Chart sym="ETHUSDT" />);
  await pass(10_000);
  expect(toasts()).toBe(1);
});

test('a lost connection shows one toast, and a part that fails alone shows its own', async () => {
  const toasts = () => toastStore.getState().toasts.map(({ message }) => message);
  const lose = (lost: RegExp) =>
    vi.stubGlobal('fetch', async (request: string | Request) => {
      const address = typeof request === 'string' ? request : request.url;
      // `fetch` rejects with a `TypeError` when the network fails, unlike a status of 500, which
      // is an answer.
      if (lost.test(address)) throw new TypeError('Failed to fetch');
      return answer(address);
    });
  lose(/./);
  const { show } = await draw(<Chart />);
  await pass(10_000);
  // The requests for own and for detected zones both fail, but only the first of the two is
  // reported.
  expect(toasts()).toEqual(['Zona BTCUSDT kamu gagal dimuat.']);

  // Removing the chart and emptying the toasts and the cache lets the second half start without
  // traces of the first.
  await show(null);
  toastStore.getState().clear();
  queryClient.clear();
  lose(/chart-overlays/);
  await show(<Chart />);
  await pass(10_000);
  expect(toasts()).toEqual(['Zona supply dan demand BTCUSDT gagal dimuat.']);
});
