import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createPager } from './createPager';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const AT_START = { from: 10, to: 160 };

/** A pager whose requests the test answers. */
function pagerFrom(oldest: number) {
  const asked: { until: number; signal: AbortSignal; answer: (count: number) => void }[] = [];
  const state = { oldest };
  const pager = createPager({
    oldest: () => state.oldest,
    load: (until, signal) =>
      new Promise((answer, fail) => {
        signal.addEventListener('abort', () => fail(signal.reason));
        asked.push({ until: Number(until), signal, answer });
      }),
  });
  async function scroll(range = AT_START) {
    pager.see(range);
    await vi.advanceTimersByTimeAsync(300);
  }
  return { asked, state, pager, scroll };
}

test('one page is asked for at a time, and only near the first bar', async () => {
  const { asked, state, pager, scroll } = pagerFrom(900);
  await scroll({ from: 51, to: 200 });
  expect(asked).toHaveLength(0);
  for (let turn = 0; turn < 5; turn++) pager.see(AT_START);
  await scroll();
  await scroll();
  expect(asked.map(({ until }) => until)).toEqual([900]);
  asked[0]?.answer(10);
  await vi.advanceTimersByTimeAsync(0);
  state.oldest = 800;
  await scroll();
  expect(asked.map(({ until }) => until)).toEqual([900, 800]);
});

test('after the first bar of all nothing is asked any more, until the bars are others', async () => {
  const { asked, state, scroll } = pagerFrom(900);
  await scroll();
  asked[0]?.answer(0);
  await scroll();
  expect(asked).toHaveLength(1);
  state.oldest = 950;
  await scroll();
  expect(asked).toHaveLength(2);
});

test('a request that hangs is given up, and made again', async () => {
  const warned = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { asked, pager, scroll } = pagerFrom(900);
  await scroll();
  await vi.advanceTimersByTimeAsync(15_000);
  expect(asked[0]?.signal.aborted).toBe(true);
  expect(warned).toHaveBeenCalledOnce();
  await scroll();
  expect(asked).toHaveLength(2);
  pager.close();
  await vi.advanceTimersByTimeAsync(0);
  expect(asked[1]?.signal.aborted).toBe(true);
  expect(warned).toHaveBeenCalledOnce();
});
