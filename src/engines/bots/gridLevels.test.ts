import { expect, test } from 'vitest';
import { generateGridLevels } from './generateGridLevels';

test.each([
  ['arithmetic', 100, 200, 4, [100, 125, 150, 175, 200]],
  ['geometric', 100, 400, 2, [100, 200, 400]],
])('the levels of a grid with %s spacing', (spacing, low, high, count, levels) => {
  expect(generateGridLevels(low, high, count, spacing).map((level) => Number(level.toFixed(9)))).toEqual(levels);
  expect(generateGridLevels(low, high, count, spacing).at(-1)).toBe(high);
});

test.each([
  [100, 200, 2.5],
  [100, 200, 0],
  [200, 100, 4],
  [0, 100, 4],
  [Number.NaN, 100, 4],
])('no grid fits from %s to %s with %s steps', (low, high, count) =>
  expect(generateGridLevels(low, high, count)).toEqual([]),
);
