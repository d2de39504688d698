/*
 * Tests the pager with fake timers and a `load` whose promises stay open until a test answers them
 * or their signal aborts. `pagerFrom` records each request and keeps the oldest time in `state`,
 * which a test moves by hand as loaded bars would.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createPager } from './createPager';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const AT_START = { from: 10, to: 160 };

/** A pager whose requests the test answers. */
function pagerFrom(oldest: number) {
  const requests: { until: number; signal: AbortSignal; answer: (count: number) => void }[] = [];
  const state = { oldest };
  const pager = createPager({
    oldest: () => state.oldest,
    load: (until, signal) =>
      new Promise((answer, fail) => {
        // Rejects as an aborted read would; otherwise the pager would wait for this promise for
        // ever.
        signal.addEventListener('abort', () => fail(signal.reason));
        requests.push({ until: Number(until), signal, answer });
      }),
  });
  async function scroll(range = AT_START) {
    pager.see(range);
    // As long as the pager lets the view settle, so a due request has been made when `scroll`
    // returns.
    await vi.advanceTimersByTimeAsync(300);
  }
  return { requests, state, pager, scroll };
}

test('loads one page at a time, and only near the first bar', async () => {
  const { requests, state, pager, scroll } = pagerFrom(900);
  // One bar beyond the limit of 50, so no timer is even started.
  await scroll({ from: 51, to: 200 });
  expect(requests).toHaveLength(0);
  // Each call restarts the timer, so five moves and the scroll after them end in one request.
  for (let turn = 0; turn < 5; turn++) pager.see(AT_START);
  await scroll();
  await scroll();
  expect(requests.map(({ until }) => until)).toEqual([900]);
  requests[0]?.answer(10);
  await vi.advanceTimersByTimeAsync(0);
  state.oldest = 800;
  await scroll();
  expect(requests.map(({ until }) => until)).toEqual([900, 800]);
});

test('requests nothing more after the very first bar, until the bars change', async () => {
  const { requests, state, scroll } = pagerFrom(900);
  await scroll();
  requests[0]?.answer(0);
  await scroll();
  expect(requests).toHaveLength(1);
  // The empty answer marked 900 as the very first bar. A different oldest time no longer matches
  // that mark, so asking resumes.
  state.oldest = 950;
  await scroll();
  expect(requests).toHaveLength(2);
});

test('a request that hangs is cancelled, and repeated at the next scroll', async () => {
  const warned = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { requests, pager, scroll } = pagerFrom(900);
  await scroll();
  // Reaches the time limit, which aborts the signal, warns once and lets the pager load again.
  await vi.advanceTimersByTimeAsync(15_000);
  expect(requests[0]?.signal.aborted).toBe(true);
  expect(warned).toHaveBeenCalledOnce();
  await scroll();
  expect(requests).toHaveLength(2);
  pager.close();
  await vi.advanceTimersByTimeAsync(0);
  expect(requests[1]?.signal.aborted).toBe(true);
  // Still one warning, because an abort that comes from `close` is not reported.
  expect(warned).toHaveBeenCalledOnce();
});
