/*
 * Checks the number formatters against tables of examples, from large amounts to prices far below
 * a cent. Most formatters run through one shared table, which also tries each of them with missing
 * and non-finite input. The tests after it cover results that are not plain text, rounding that
 * must agree with the amounts sent in requests, and quantities that need extra digits.
 */
import { expect, test } from 'vitest';
import { toDecimalText } from '#records/units';
import { botPrice } from './botPrice';
import { formatChartPrice } from './chartPrices';
import {
  formatCompact,
  formatCompactPrice,
  formatMarketCap,
  formatPickerVolume,
  formatVolumeShort,
} from './compactAmounts';
import { fixed2, formatBalanceShort, formatDecimals, formatDetailNumber, signedFixed2 } from './decimals';
import { formatChangeBadge, formatFundingRate, formatSignedPercent } from './percents';
import {
  adaptiveDecimals,
  detectedZonePrice,
  formatAdaptive,
  formatAdaptiveCoarse,
  formatPrice,
  formatPriceInFull,
  formatPriceTrimmed,
} from './prices';
import { formatQuantity } from './quantities';
import { formatSignedUsd } from './signedUsd';
import type { Figure } from './writeNumber';

type Format = (figure: Figure) => string;

/**
 * Figures are written as keys, hence as text, and the loop below converts them to numbers for a
 * second check. Negative zero survives this as "-0".
 */
const EXAMPLES: readonly (readonly [format: Format, texts: { readonly [figure: string]: string }])[] = [
  [formatDecimals, { '1234.5': '1,234.50', '1234567.895': '1,234,567.90', '1.005': '1.01', '-0': '0.00' }],
  [formatBalanceShort, { '1234': '1,234', '0.126': '0.13' }],
  [fixed2, { '1234.5': '1234.50', '1.005': '1.01' }],
  [signedFixed2, { '1234.5': '+1234.50', '0': '+0.00', '-0.5': '-0.50' }],
  [formatAdaptive, { '0.000123': '0.0001230', '0.5': '0.5000', '-42': '-42.0000', '64250.5': '64,250.50' }],
  [formatAdaptiveCoarse, { '64250.5': '64,251', '42': '42.00', '0.05': '0.05000', '0': '0.00' }],
  [formatPrice, { '99.99999': '100.0000', '100': '100.00', '1234.5': '1,234.50', '0.165': '0.165000' }],
  [formatPrice, { '0': '0.000000', '0.000123': '0.000123', '0.00001234': '0.00001234', '0.0000118': '0.00001180' }],
  [formatPriceInFull, { '64250': '64,250.00', '101.1234': '101.1234', '0.00812345': '0.00812345', '5': '5.0000' }],
  [botPrice, { '64218.4': '$64,218', '12.89': '$12.89', '0.6924': '$0.6924', '0.00001248': '$0.00001248' }],
  [formatPriceTrimmed, { '1234.5': '1234.5', '5': '5', '100': '100', '0.02': '0.02', '0.00012345': '0.00012345' }],
  [formatChartPrice, { '65000.25': '65,000.3', '2.5': '2.500', '0.05': '0.05000', '0.00002': '0.00002000' }],
  [detectedZonePrice, { '64250.5': '64250.5', '9999.5': '9999.50', '2.15': '2.1500', '0.0062': '0.00620000' }],
  [formatCompact, { '1e9': '1.00B', '1250000': '1.25M', '1500': '1.50K', '999': '999.00', '0': '—' }],
  [formatCompactPrice, { '1250000': '1.25M', '42.5': '42.500', '100': '100.00', '0': '—' }],
  [formatVolumeShort, { '2.5e9': '$2.50B', '1250000': '$1.3M', '1500': '$2K', '999': '$999.00', '0': '—' }],
  [formatPickerVolume, { '2.5e9': '2.50B', '1530000': '1.5M', '1530': '1.5K', '999': '999', '0': '—' }],
  [formatMarketCap, { '1.25e12': '$1.25T', '2.5e9': '$2.50B', '1e6': '$1.0M', '12.4': '$12', '-1': '—' }],
  [formatSignedPercent, { '1234.5': '+1,234.50%', '-0.456': '−0.46%', '-0': '+0.00%' }],
  [formatFundingRate, { '0': '+0.0000%', '0.01': '+0.0100%', '-0.0125': '-0.0125%' }],
];

// The title of each test is the name of the function, taken from the function itself.
test.each(EXAMPLES.map(([format, texts]) => ({ name: format.name, format, texts })))('$name', ({ format, texts }) => {
  for (const [figure, text] of Object.entries(texts)) {
    // The service may send a figure as text or as a number, and both must read the same. The
    // second argument of expect names the figure that failed.
    expect([format(figure), format(Number(figure))], figure).toEqual([text, text]);
  }
  // Trimmed prices mark a missing value with two hyphens instead of a dash.
  const missing = format === formatPriceTrimmed ? '--' : '—';
  // Blank text must count as missing, although Number(' ') is 0 and would otherwise show as a
  // price of zero.
  for (const figure of [null, undefined, '', ' ', 'n/a', Number.NaN, Number.POSITIVE_INFINITY]) {
    expect(format(figure)).toBe(missing);
  }
});

test('small prices keep their significant digits, up to twelve decimals', () => {
  // Zero and NaN have no leading digit to count from and get two decimals. 0.001 gets six, and
  // 1e-15 would need more than twelve, so it stops at that limit.
  expect([0, 100, 1, 0.5, 0.1, 0.001, 1e-15, Number.NaN].map(adaptiveDecimals)).toEqual([2, 2, 4, 4, 4, 6, 12, 2]);
});

// The sign is returned beside the text, and zero has a sign of 0 although its text begins with a
// plus. The minus here is a plain hyphen, unlike the longer one of formatSignedPercent.
test.each([
  ['0', '+0.00%', 0],
  [-1.5, '-1.50%', -1],
  [2, '+2.00%', 1],
  [null, '—', 0],
])('a change of %s reads %s', (change, text, sign) => {
  expect(formatChangeBadge(change)).toEqual({ text, sign });
});

test('an amount is shown with the same rounding as it is sent', () => {
  // Many of these have no exact binary form. 1.005 is stored slightly below its decimal value, so
  // toFixed(2) would give "1.00", while the table above expects "1.01".
  for (const amount of [100.005, 1.005 * 100.005, 0.1 + 0.2, 1.115, 2.675, 8.345, 64_250.125, 0.285 * 100, 1e-7]) {
    expect(fixed2(amount)).toBe(toDecimalText(amount, 2));
  }
  // Fixed results as well, since the loop would also pass if both functions rounded wrongly in the
  // same way. 0.285 * 3 is 0.855 in decimals and must round up to 0.86.
  expect([fixed2(100.005), fixed2(0.285 * 3)]).toEqual(['100.01', '0.86']);
});

// An empty text stays empty and is not read as zero.
test('values of a refusal may be numbers or texts', () => {
  expect([1234.56789, '0.5', 'SHORT', null, undefined, ''].map((value) => formatDetailNumber(value))).toEqual([
    '1,234.5679',
    '0.5',
    'SHORT',
    '',
    '',
    '',
  ]);
});

// A loss that rounds to zero keeps its minus, so -0.004 reads "−$0.00", while negative zero counts
// as a gain of nothing.
test.each([
  [1234.5, '+$1,234.50'],
  ['-0.456', '−$0.46'],
  [-0.004, '−$0.00'],
  [-0, '+$0.00'],
  [null, '—'],
])('a profit or loss of %s dollars reads "%s"', (amount, text) => {
  expect(formatSignedUsd(amount)).toBe(text);
});

// Three decimals are enough for 0.0052, but would turn 0.0004 into "0.000". Such a quantity gets
// two significant digits instead, "0.00040". Zero itself keeps the three decimals.
test.each([
  ['0.012', '0.012'],
  ['0.0052', '0.005'],
  ['0.0004', '0.00040'],
  ['0.00000123', '0.0000012'],
  ['1234.5', '1,234.500'],
  ['0', '0.000'],
])('a quantity of %s BTC keeps enough digits: %s', (qty, text) => {
  expect(formatQuantity(qty, 3)).toBe(text);
});
