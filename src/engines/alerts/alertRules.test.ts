/*
 * These tables check three pure functions: `alertDistance`, `alertStage` and `zoneBandsMatch`. In
 * the app's types the result of `alertDistance` is the input of `alertStage`, but here each is
 * tested alone, with distances written by hand for the stages.
 */
import { expect, test } from 'vitest';
import { alertDistance } from './alertDistance';
import { alertStage } from './alertStage';
import { zoneBandsMatch } from './zoneBandsMatch';

// The "near" limit is exclusive: -0.5 is near, -1 is not. An unknown distance stays at "watch"
// even with `inBand` true, because that is checked first.
test.each([
  [{ hasPrice: true, signedPct: 3, inBand: true }, 'touch'],
  [{ hasPrice: true, signedPct: -0.5, inBand: false }, 'near'],
  [{ hasPrice: true, signedPct: -1, inBand: false }, 'watch'],
  [{ hasPrice: false, signedPct: 0, inBand: true }, 'watch'],
  [{ hasPrice: true, signedPct: null, inBand: true }, 'watch'],
])('an alert with %o is at stage %s', (situation, stage) => {
  expect(alertStage(situation)).toBe(stage);
});

// The proximity band above 100 at 2 percent runs from 100 to 102. At 103 the nearest edge is 102,
// so (102 - 103) / 103 gives -0.9709. At 101 the price is inside, and the distance goes to the
// target instead: -0.9901.
test.each([
  ['price', 'above', 99, false, 1.0101],
  ['price', 'below', 100, true, 0],
  ['price', 'any', 100.04, true, -0.04],
  ['price', 'any', 100.06, false, -0.06],
  ['proximity', 'above', 101, true, -0.9901],
  ['proximity', 'above', 103, false, -0.9709],
  ['proximity', 'above', 95, false, 5.2632],
  ['proximity', 'below', 97, false, 1.0309],
  ['proximity', 'below', 103, false, -2.9126],
  ['proximity', 'any', 101, true, 0],
  ['proximity', 'any', 97, false, 1.0309],
  ['price', 'above', 0, false, null],
  ['proximity', 'any', null, false, null],
  ['zone', null, 100, false, null],
] as const)('a %s alert %s 100 at a price of %s: reached %s, %s %% to go', (type, direction, price, inBand, toGo) => {
  const alert = { type, direction, target_price: '100', proximity_pct: '2' } as const;
  // Null has to match exactly; `closeTo` with 3 digits accepts a difference below 0.0005.
  const signedPct = toGo === null ? null : expect.closeTo(toGo, 3);
  expect(alertDistance(alert, price)).toEqual({ hasPrice: toGo !== null, signedPct, inBand });
});

test('an alert without its target or percentage has no distance', () => {
  const alert = { type: 'proximity', direction: 'any', target_price: 100, proximity_pct: null } as const;
  expect(alertDistance(alert, 100).hasPrice).toBe(false);
  expect(alertDistance({ ...alert, proximity_pct: 0 }, 100)).toEqual({ hasPrice: true, signedPct: 0, inBand: true });
  expect(alertDistance({ ...alert, type: 'price', target_price: null }, 100).hasPrice).toBe(false);
});

// 100 against 100.04 differs by about 0.04 percent, within the tolerance of 0.05; 100.1 differs by
// about 0.1.
test.each([
  [[100, 110, 110.04, 100.04], true],
  [['100', '110', 100, 110], true],
  [[100, 110, 100.1, 110], false],
  [[100, 110, 100, 110.1], false],
  [[0, 5, 0, 5], true],
  [[0, 5, 0.0001, 5], false],
  [[Number.NaN, 110, Number.NaN, 110], false],
  [[100, Number.POSITIVE_INFINITY, 100, Number.POSITIVE_INFINITY], false],
] as const)('the bands of %o are the same: %s', ([low1, high1, low2, high2], same) => {
  expect(zoneBandsMatch(low1, high1, low2, high2)).toBe(same);
});
