/*
 * Checks the ladder of averaging orders that `buildDcaLadder` lays out, and that
 * `solveDcaBaseSize` agrees with it. Fixed cases pin down distances, sums and the two truncation
 * flags, and random shapes then send solved sizes back through the builder with the investment as
 * capital lock.
 */
import { expect, test } from 'vitest';
import { randomNumbers } from '#engines/practice/randomCandles';
import { buildDcaLadder, type DcaLadderParams } from './buildDcaLadder';
import { solveDcaBaseSize } from './solveDcaBaseSize';

const ladderOf = (params: DcaLadderParams) => {
  const ladder = buildDcaLadder(params);
  if (!ladder) throw new Error('no ladder');
  return ladder;
};

test('gaps and orders grow from one averaging order to the next', () => {
  // Gaps of 2, 3 and 4.5 % add up to 2, 5 and 9.5 %. `cum` includes the first buy, so orders of
  // 10, 20 and 40 bring it to 20, 40 and 80.
  const ladder = ladderOf({ count: 3, dev: 2, step: 1.5, vol: 2, base: 10 });
  expect(ladder.rows).toEqual([
    { idx: 1, devPct: 2, margin: 10, cum: 20 },
    { idx: 2, devPct: 5, margin: 20, cum: 40 },
    { idx: 3, devPct: 9.5, margin: 40, cum: 80 },
  ]);
  expect(ladder).toMatchObject({ modalMax: 80, truncated: false, capTruncated: false });
  expect(ladder.avgDevPct).toBeCloseTo(6.384, 3);
  const short = ladderOf({ count: 1, dev: 10, base: 10, direction: 'short' });
  // A short's order lies 10 % higher, where the same margin sells fewer coins, so the average is
  // about 4.76 % away and not 5 %.
  expect(short.avgDevPct).toBeCloseTo((20 / (10 + 10 / 1.1) - 1) * 100, 9);
});

// With a lock of 60, orders of 10, 14 and 19.6 bring the total to 53.6, and the next one, 27.44,
// no longer fits. An ATR of 100 at a price of 2000 is 5 %, so gaps of 1.5, 2 and 2.5 ATR end at
// 7.5, 17.5 and 30 %.
test.each<[string, DcaLadderParams, { deviations: number[]; truncated: boolean; capTruncated: boolean }]>([
  [
    'the capital lock is used up',
    { count: 5, dev: 3, vol: 1.4, base: 10, cap: 60 },
    { deviations: [3, 6, 9], truncated: true, capTruncated: true },
  ],
  [
    'not even one order fits',
    { count: 5, dev: 3, base: 10, cap: 15 },
    { deviations: [], truncated: true, capTruncated: true },
  ],
  [
    'the next price would be below zero',
    { count: 3, dev: 40, step: 2, base: 10 },
    { deviations: [40], truncated: true, capTruncated: false },
  ],
  [
    'more are wanted than a bot places',
    { count: 12, dev: 1, base: 10 },
    { deviations: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10], truncated: false, capTruncated: false },
  ],
  [
    'a short one has no upper limit',
    { count: 3, dev: 40, step: 2, base: 10, direction: 'short' },
    { deviations: [40, 120, 280], truncated: false, capTruncated: false },
  ],
  [
    'distances are multiples of the ATR',
    {
      count: 3,
      devMode: 'atr',
      stepMode: 'atr',
      atr: 100,
      current: 2000,
      atrInitMult: 1.5,
      atrStepMult: 0.5,
      base: 10,
    },
    { deviations: [7.5, 17.5, 30], truncated: false, capTruncated: false },
  ],
  [
    'the ATR is unknown',
    { count: 2, dev: 3, devMode: 'atr', atrInitMult: 1.5, base: 10 },
    { deviations: [3, 6], truncated: false, capTruncated: false },
  ],
])('the orders of a ladder when %s', (_, params, { deviations, ...flags }) => {
  const { rows, ...ladder } = ladderOf(params);
  // The loop below only visits expected orders, so a surplus one would show up only here.
  expect(rows).toHaveLength(deviations.length);
  for (const [index, deviation] of deviations.entries()) expect(rows[index]?.devPct).toBeCloseTo(deviation, 9);
  expect(ladder).toMatchObject(flags);
});

// These give null, unlike a lock that is too small, which gives a ladder without rows.
test.each([[{ dev: 2, base: 10 }], [{ count: 0, dev: 2, base: 10 }], [{ count: 3, dev: 0, base: 10 }]])(
  'there is no ladder with %j',
  (params) => expect(buildDcaLadder(params)).toBeNull(),
);

test('orders sized for an investment use all of it, and the same capital lock never removes one', () => {
  const random = randomNumbers(1);
  const between = (least: number, most: number, decimals: number) =>
    Number((least + random() * (most - least)).toFixed(decimals));
  for (let round = 0; round < 2_000; round++) {
    const shape = {
      count: between(1, 10, 0),
      dev: between(0.5, 8, 1),
      step: between(1, 2.5, 1),
      vol: between(1, 3, 1),
      direction: round % 2 ? 'long' : 'short',
    };
    const investment = between(10, 50_000, 2);
    const solved = solveDcaBaseSize({ ...shape, investment });
    if (!solved) throw new Error('no size');
    const capped = ladderOf({ ...shape, base: solved.base, soSize: solved.soSize, cap: investment });
    expect(capped).toEqual(solved.ladder);
    const unspent = investment - capped.modalMax;
    // Allows for floating-point error in the sum.
    expect(unspent).toBeGreaterThanOrEqual(-1e-9);
    // Sizes are rounded down to eight decimals, which adds up over the ladder.
    expect(unspent).toBeLessThan(1e-3);
  }
  expect(solveDcaBaseSize({ investment: 0, count: 3, dev: 2 })).toBeNull();
  expect(solveDcaBaseSize({ investment: 100, count: 0, dev: 2 })).toBeNull();
});
