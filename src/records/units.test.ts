/*
 * Checks that amounts are written without an exponent, rounded with halves away from zero, and
 * padded with zeros to the decimals asked for.
 */
import { expect, test } from 'vitest';
import { toDecimalText } from './units';

test.each([
  [0.5, undefined, '0.5'],
  [64_250, undefined, '64250'],
  [1.25e-7, undefined, '0.000000125'],
  [0.1 + 0.2, undefined, '0.3'],
  [100.005, 2, '100.01'],
  [1.005 * 100, 0, '101'],
  [-0.125, 2, '-0.13'],
  [123_456_789.125, 2, '123456789.13'],
  [12_345_678, 12, '12345678.000000000000'],
  [5, 6, '5.000000'],
  [0.123_456_78, 6, '0.123457'],
])('%d with %s decimals is written as %s', (number, decimals, text) => {
  expect(toDecimalText(number, decimals)).toBe(text);
});

// From 1e21 on, `toFixed` itself writes an exponent, which `isDecimalText` doesn't accept.
test.each([Number.NaN, Number.POSITIVE_INFINITY, 1e21])('%d is refused as an amount', (number) => {
  expect(() => toDecimalText(number)).toThrow(RangeError);
});
