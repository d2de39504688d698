/*
 * Checks the layout in two ways: exact rectangles for a few small inputs, and general properties
 * for a long list. `layOut` keys each weight by its index and returns the rectangles in the order
 * of the weights.
 */
import { expect, test } from 'vitest';
import { squarifyTreemap } from './squarifyTreemap';

const layOut = (...weights: number[]) => [
  ...squarifyTreemap(weights.map((weight, index) => ({ key: String(index), weight }))).values(),
];

test('a row takes cells until they would get slimmer, and the next row fills the rest', () => {
  expect(layOut(5)).toEqual([{ x: 0, y: 0, w: 100, h: 100 }]);
  // The areas are 5000, 2500 and 2500. Taking the second cell into the first row would worsen its
  // ratio from 2 to 2.25, so the first cell stays alone.
  expect(layOut(10, 5, 5)).toEqual([
    { x: 0, y: 0, w: 50, h: 100 },
    { x: 50, y: 0, w: 50, h: 50 },
    { x: 50, y: 50, w: 50, h: 50 },
  ]);
  expect(layOut()).toEqual([]);
  // With a total of 0 there are no shares to compute, so no cell is placed.
  expect(layOut(0, 0)).toEqual([]);
});

test('cells fill the box without overlap, sized by their weights', () => {
  const weights = Array.from({ length: 160 }, (_, index) => 1e12 / (index + 1) ** 1.5);
  const total = weights.reduce((sum, weight) => sum + weight);
  const cells = layOut(...weights);
  expect(cells).toHaveLength(160);
  for (const [index, { x, y, w, h }] of cells.entries()) {
    expect(w * h).toBeCloseTo(((weights[index] ?? 0) / total) * 1e4, 6);
    expect(Math.min(x, y)).toBeGreaterThanOrEqual(0);
    expect(Math.max(x + w, y + h)).toBeLessThan(100 + 1e-6);
    const isApart = (other: (typeof cells)[number]) =>
      x + w <= other.x + 1e-6 ||
      other.x + other.w <= x + 1e-6 ||
      y + h <= other.y + 1e-6 ||
      other.y + other.h <= y + 1e-6;
    expect(cells.slice(index + 1).every(isApart)).toBe(true);
  }
});
