/*
 * Checks the tile colours: 4 is half of the full change 8, so 14 + 66 × 0.5 gives 47.
 */
import { expect, test } from 'vitest';
import { heatChangeColor } from './heatmap';

test.each([
  [4, '--bull', 47],
  [0, '--bull', 14],
  [-20, '--bear', 80],
  [null, '--fg-3', 18],
  [Number.NaN, '--fg-3', 18],
])('a change of %s colours its tile with %s at %i %%', (change, color, strength) => {
  expect(heatChangeColor(change)).toBe(`color-mix(in oklab, var(${color}) ${strength}%, var(--bg-2))`);
});
