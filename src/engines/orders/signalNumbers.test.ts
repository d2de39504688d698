/*
 * Pins down how typed or pasted text becomes a price or a symbol, and when a reward-to-risk ratio
 * exists. Doubtful input has to give null instead of a guess.
 */
import { expect, test } from 'vitest';
import { nearestSymbolWord } from './nearestSymbolWord';
import { parseStrictDecimal } from './parseStrictDecimal';
import { rewardRiskRatio } from './rewardRiskRatio';

test.each([
  ['0,5', 0.5],
  [' 140.25 ', 140.25],
  ['.5', 0.5],
  ['5.', 5],
  ['65.000', 65],
  ['0,125', 0.125],
  ['1234,567', 1234.567],
  ['1,234.5', 1234.5],
  ...['65,000', '1.234,5', '0', '-2', '+2', '1e3', '9'.repeat(30), '5 USD', '.', ',5', ' ', '', null].map(
    (text) => [text, null] as const,
  ),
] as const)('"%s" is read as %s', (text, number) => {
  expect(parseStrictDecimal(text)).toBe(number);
});

// A comma before three digits may mark decimals or thousands, so the market price decides. Neither
// 65 nor 65,000 lies within a factor of two of 140,000 or 28, hence null.
test.each([
  ['13,850', 14.3, 13.85],
  ['65,000', 64_000, 65_000],
  ['65,000', 140_000, null],
  ['65,000', 28, null],
])('"%s" beside a market price of %d is read as %s', (text, market, number) => {
  expect(parseStrictDecimal(text, market)).toBe(number);
});

// Position 14 picks the last three of the 13 letters, no position the first ten.
test.each([
  ['BUY SOL entry 140', 0, 'SOL'],
  ['doge or sol LONG', 12, 'SOL'],
  ['ada BUY sol', 4, 'ADA'],
  ['ada BUY sol', null, 'ADA'],
  ['long 1000PEPE', 0, 'PEPE'],
  ['abcdefghijklm BUY', 14, 'KLM'],
  ['abcdefghijklm BUY', null, 'ABCDEFGHIJ'],
  ['Buy at market, take profit', 0, null],
  ['', null, null],
])('in "%s" the word near %s is %s', (text, position, word) => {
  expect(nearestSymbolWord(text, position)).toBe(word);
});

test('the reward is a multiple of the risk, and unknown without a risk or a price', () => {
  expect(rewardRiskRatio(100, 95, 110)).toBe(2);
  expect(rewardRiskRatio(100, 105, 90)).toBe(2);
  expect(rewardRiskRatio(100, 100, 110)).toBeNull();
  expect(rewardRiskRatio(100, 95, null)).toBeNull();
  // Unchecked, 10 / Infinity would pass as a ratio of 0.
  expect(rewardRiskRatio(100, Number.POSITIVE_INFINITY, 110)).toBeNull();
});
