/*
 * Collects liquidations second by second on a clock that the test moves, and checks their number,
 * size and side, first over six usual hours and then right after a sudden fall.
 */
import { expect, test } from 'vitest';
import { createPrices } from '#service/prices/createPrices';
import { pairNamed } from '#service/prices/pairs';
import { liquidationsAt } from './liquidationsAt';

test('a few positions are liquidated at any time, and many longs after a fall', () => {
  let now = Date.UTC(2026, 4, 14, 10);
  const prices = createPrices(() => now);
  const btc = pairNamed('BTCUSDT');
  // Moves the clock first and then reads the seconds just passed, so consecutive calls never cover
  // the same second twice.
  const within = (seconds: number) => {
    const before = Number(prices.now());
    now += seconds * 1000;
    return Array.from({ length: seconds }, (_, i) => liquidationsAt(prices, btc, before + i + 1)).flat();
  };
  const usual = within(6 * 3600);
  expect(usual.length).toBeGreaterThan(6 * 20);
  expect(usual.length).toBeLessThan(6 * 1000);
  const sizes = usual.map(({ price, qty }) => price * qty).sort((a, b) => a - b);
  // A small median beside a large maximum shows the skewed sizes.
  expect(sizes[Math.floor(sizes.length / 2)]).toBeLessThan(20_000);
  expect(sizes.at(-1)).toBeGreaterThan(50_000);

  // The share of longs rises to 0.95 once the fall reaches a usual minute's move.
  prices.setPrice(btc, prices.priceOf(btc) * 0.95);
  const fall = within(30);
  expect(fall.length).toBeGreaterThan(20);
  expect(fall.filter(({ side }) => side === 'buy').length / fall.length).toBeGreaterThan(0.8);
});
