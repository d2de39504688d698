/*
 * Checks both directions of the number fields: typed text to a number or null, and a number back
 * to plain text.
 */
import { expect, test } from 'vitest';
import { readTypedNumber, writeTypedNumber } from './typedNumber';

test.each([
  ['0.5', 0.5],
  ['0,5', 0.5],
  ['.5', 0.5],
  ['5.', 5],
  ['-2,5', -2.5],
  ['0,125', 0.125],
  ['65.000', 65],
  ['1234,567', 1234.567],
  ['1,234.50', 1234.5],
  ['1.234,50', 1234.5],
  ['1,234,567', 1234567],
  ['1.234.567', 1234567],
  ['12 345', 12345],
  ...['65,000', '1,23.5', '1,2,3', '1.2.3', ',234.5', '1.2,3.4', '.', ',', '-', '', '1e3', '0x10', '9'.repeat(30)].map(
    (text) => [text, null] as const,
  ),
] as const)('"%s" is read as %s', (text, number) => {
  expect(readTypedNumber(text)).toBe(number);
});

// With two decimals "1.000" is ambiguous, but "0.125" is not, since no group of thousands follows
// a leading zero.
test.each([
  ['1.000', null],
  ['25.500', null],
  ['0.125', 0.125],
  ['1000.5', 1000.5],
  ['1.234,50', 1234.5],
] as const)('"%s" is read as %s dollars', (text, number) => {
  expect(readTypedNumber(text, 2)).toBe(number);
});

// 0.1 + 0.2 is 0.30000000000000004; rounding to 15 significant digits gives 0.3.
test('a field shows numbers without grouping, exponents and rounding errors', () => {
  const numbers = [64218.4, 1234567, 0.1 + 0.2, 1e-8, 0];
  expect(numbers.map(writeTypedNumber)).toEqual(['64218.4', '1234567', '0.3', '0.00000001', '0']);
});
