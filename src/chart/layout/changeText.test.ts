/*
 * Checks the sign, the percentage, and that smaller changes are written with more decimals.
 */
import { expect, test } from 'vitest';
import { changeText } from './changeText';

test.each([
  [100, 99.5, '0.5000 (-0.50%)'],
  [64158.2, 64218.4, '+60.20 (+0.09%)'],
  [0.00002, 0.00003, '+0.00001000 (+50.00%)'],
])('the change from %d to %d is %s', (open, close, text) => {
  expect(changeText({ open, close })).toBe(text);
});
