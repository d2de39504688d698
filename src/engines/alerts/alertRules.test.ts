import { expect, test } from 'vitest';
import { alertStage } from './alertStage';
import { zoneBandsMatch } from './zoneBandsMatch';

test.each([
  [{ hasPrice: true, signedPct: 3, inBand: true }, 'touch'],
  [{ hasPrice: true, signedPct: -0.5, inBand: false }, 'near'],
  [{ hasPrice: true, signedPct: -1, inBand: false }, 'watch'],
  [{ hasPrice: false, signedPct: 0, inBand: true }, 'watch'],
  [{ hasPrice: true, signedPct: null, inBand: true }, 'watch'],
])('an alert with %o is at stage %s', (situation, stage) => {
  expect(alertStage(situation)).toBe(stage);
});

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
