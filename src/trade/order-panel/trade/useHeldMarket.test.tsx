// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { useHeldMarket } from './useHeldMarket';

/**
 * The hook's result from the latest render. It must be read anew after each step, since an older
 * object keeps older figures.
 */
let desk: ReturnType<typeof useHeldMarket>;
/**
 * What the hook is told is the newest price. Null makes it fall back on the price of the render.
 */
let newest: number | null;

function Panel({ price }: { readonly price: number }) {
  desk = useHeldMarket({ price, range: null, balance: 1000, risk: 0.01, leverage: 10, positions: [] }, () => newest);
  return null;
}

beforeEach(() => {
  vi.useFakeTimers();
  newest = null;
});
afterEach(async () => {
  await clearPage();
  vi.useRealTimers();
});

test('an open question keeps the figures that it was opened with, but not for long, and not without a price', async () => {
  const { show } = await draw(<Panel price={100} />);
  // Holding starts at 100, so the render with 101 must not show.
  await act(async () => desk.hold(true));
  await show(<Panel price={101} />);
  expect(desk.market.price).toBe(100);
  // Just over the 30 seconds for which figures are held. They are then taken again, at 101.
  await act(() => vi.advanceTimersByTimeAsync(31_000));
  expect(desk.market.price).toBe(101);
  await show(<Panel price={0} />);
  expect(desk.market.price).toBe(0);
  // Figures held at 101 are still fresh here, so releasing them is what brings up 102.
  await show(<Panel price={102} />);
  await act(async () => desk.hold(false));
  expect(desk.market.price).toBe(102);
});

test('a question opens with the newest price, not with the one of the last poll', async () => {
  const { show } = await draw(<Panel price={100} />);
  newest = 103;
  await act(async () => desk.hold(true));
  // Changed after the hold, to show that the newest price is read once, at the opening.
  newest = 104;
  await show(<Panel price={105} />);
  expect(desk.market.price).toBe(103);
});

test('figures from before a sleep are not used for an order', async () => {
  const { show } = await draw(<Panel price={100} />);
  await act(async () => desk.hold(true));
  // Moves the clock by an hour without running timers, as a sleep does.
  vi.setSystemTime(Date.now() + 3_600_000);
  // After the sleep the known price is too old and counts as 0, until it is refetched.
  await show(<Panel price={0} />);
  // The first price after the sleep renews the figures at 80; the next one, 81, shows that they
  // are held again.
  await show(<Panel price={80} />);
  expect(desk.market.price).toBe(80);
  await show(<Panel price={81} />);
  expect(desk.market.price).toBe(80);
});
