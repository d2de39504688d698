/*
 * Checks the decimals of grid prices by size, and the spacing texts for both kinds of steps.
 */
import { expect, test } from 'vitest';
import { formatGridPrice, gridSpacingText } from './gridTexts';

test.each([
  [1234.5, '1,235'],
  [12.5, '12.50'],
  [0.12345, '0.1235'],
  [0.0123456, '0.012346'],
  [0.00001234, '0.00001234'],
  [Number.POSITIVE_INFINITY, '0'],
])('a grid price of %s reads %s', (price, text) => expect(formatGridPrice(price)).toBe(text));

// Four equal steps from 100 to 200 are 25 each: 25 / 175 is 14.29% at the top, 25 / 100 is 25% at
// the bottom.
test.each([
  [100, 200, 4, 'arithmetic', '~14.29–25.00%'],
  [100, 200, 10, 'geometric', '~7.18%'],
  [200, 100, 4, 'geometric', '—'],
])('levels from %s to %s with %s %s steps are %s apart', (low, high, count, spacing, text) =>
  expect(gridSpacingText(low, high, count, spacing)).toBe(text),
);
