/*
 * Checks that a space converts times and prices to pixels and back, on even, inverted and
 * logarithmic scales. The tests share one view and replace its prices as needed.
 */
import { expect, test } from 'vitest';
import { createSpace, type DrawnView } from './createSpace';

/** One bar per minute; the one at 300 seconds is missing. */
const bars = [0, 60, 120, 180, 240, 360, 420, 480, 540].map((time) => ({ time }));

/**
 * Nine bars of 10 pixels fill the width, and 200 units of price fill the height, so one pixel is
 * one unit.
 */
const view: DrawnView = {
  width: 90,
  height: 200,
  barWidth: 10,
  firstX: 5,
  bars,
  interval: 60,
  prices: [300, 200, 100],
};

test('times convert to pixels and back, in gaps and beyond both ends too', () => {
  const space = createSpace(view);
  const times = [0, 30, 240, 300, 360, 540, 600, 570, -60];
  // 300 has no bar. It lies halfway between bars 4 and 5, hence 5 + 4.5 * 10 = 50.
  expect(times.map(space.x)).toEqual([5, 10, 45, 50, 55, 85, 95, 90, -5]);
  // The way back snaps to the nearest bar: x = 11 is 0.6 bars from the first middle and gives 60.
  expect([5, 9, 11, 45, 55, 95, -5].map(space.time)).toEqual([0, 0, 60, 240, 360, 600, -60]);
  expect([5, 11, 95, -5].map(space.bar)).toEqual([0, 1, 9, -1]);
});

test.each<[string, Partial<DrawnView>, (price: number) => number]>([
  ['even', {}, (price) => 300 - price],
  ['inverted', { prices: [100, 200, 300] }, (price) => price - 100],
])('prices convert to pixels and back on an %s scale', (_, prices, y) => {
  const space = createSpace({ ...view, ...prices });
  for (const price of [100, 150, 300, 400, -50]) {
    expect(space.y(price)).toBeCloseTo(y(price));
    expect(space.price(y(price))).toBeCloseTo(price);
  }
});

test.each([
  ['dear', 60_000, 70_000, 1e-4],
  ['cheap', 0.000_012, 0.000_018, 1e-10],
  ['cheap with a coarse offset', 0.0001, 0.002, 1e-5],
  ['inverted', 70_000, 60_000, 1e-4],
])('prices convert to pixels and back on a logarithmic scale: %s', (_, lower, upper, offset) => {
  const level = (price: number) => Math.log10(price + offset);
  // Spaces the levels evenly over 200 pixels, independently of the code under test.
  const priceAt = (y: number) => 10 ** (level(upper) + ((level(lower) - level(upper)) * y) / 200) - offset;
  const space = createSpace({ ...view, isLog: true, prices: [priceAt(0), priceAt(100), priceAt(200)] });
  for (const y of [0, 30, 100, 170, 200]) {
    expect(space.y(priceAt(y))).toBeCloseTo(y, 2);
    // Compares a ratio, as any absolute tolerance would be too coarse for tiny prices.
    expect(space.price(y) / priceAt(y)).toBeCloseTo(1, 6);
  }
  // A price below zero has no logarithm, so its level is clamped.
  expect(Number.isFinite(space.y(-5))).toBe(true);
});
