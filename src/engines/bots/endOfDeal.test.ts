/*
 * Checks how badly a DCA deal can end: where it is liquidated, where the drawdown brake or stop
 * loss closes it, and how much is lost with fees. One shared ladder serves several tests with
 * fixed numbers. Random ladders then test the rule behind the liquidation price, and the last test
 * continues the shared ladder from an open deal.
 */
import { expect, test } from 'vitest';
import { randomNumbers } from '#engines/practice/randomCandles';
import { buildDcaLadder } from './buildDcaLadder';
import { ladderLiquidation } from './ladderLiquidation';
import { ladderMaxDdStop } from './ladderMaxDdStop';
import { liveDcaLiquidation } from './liveDcaLiquidation';
import { priceShare } from './priceShare';
import { worstCaseLoss } from './worstCaseLoss';

/**
 * The margins are 10 for the first buy, then 10, 20 and 40: 80 in all. With orders at 0.98, 0.95
 * and 0.905 of the first price, the full average is about 0.93616.
 */
const ladder = buildDcaLadder({ count: 3, dev: 2, step: 1.5, vol: 2, base: 10 });

test('liquidation and drawdown brake are measured from the average price of the filled orders', () => {
  // 0.93616 × (1 − 1/3) / (1 − 0.01) gives 0.63041, with a maintenance rate of 1% by default.
  expect(ladderLiquidation(ladder, 3)).toEqual({
    liqFrac: expect.closeTo(0.63041, 5),
    fillsBeforeLiq: 3,
    liqBeforeFullFill: false,
  });
  expect(ladderMaxDdStop(ladder, 3, 20)).toEqual({
    stopFrac: expect.closeTo(0.87375, 5),
    fillsBeforeStop: 3,
    cutsLadder: false,
    needPct: 20,
  });
  // At 3×, losing 5% of the margin takes a fall of 1.67%, to 0.9833, before the first order at
  // 0.98. Reaching the last order takes a loss of 19.97%, hence 20.
  expect(ladderMaxDdStop(ladder, 3, 5)).toMatchObject({ fillsBeforeStop: 0, cutsLadder: true, needPct: 20 });
});

// Null means no liquidation price: a long at 1× would have to fall to 0, and at 100× the 1% margin
// only equals the maintenance margin.
test.each([
  [5, 'long', 0.01, 0.80808],
  [2, 'short', 0.01, 1.48515],
  [1, 'short', 0.01, 1.9802],
  [1, 'long', 0.01, null],
  [100, 'long', 0.01, null],
  [100, 'short', 0.01, null],
])('%i× %s without a ladder is liquidated at a share of the price', (leverage, direction, mmr, share) => {
  const liqFrac = ladderLiquidation(null, leverage, mmr, direction)?.liqFrac ?? null;
  expect(liqFrac === null ? null : Number(liqFrac.toFixed(5))).toBe(share);
});

// A stop loss of 5% lets two orders fill, then exits at 0.921, above the third at 0.905: 5% of 120
// is 6, plus 0.129 in fees. At 10% the brake comes first.
test.each([
  ['close', 0, 16.255],
  ['pause', 0, 78.602],
  ['off', 0, 78.602],
  ['off', 5, 6.129],
  ['close', 5, 6.129],
  ['close', 10, 16.255],
])('the worst case with the drawdown brake set to %s and the stop loss to %s%%', (maxddAction, stopLossPct, loss) =>
  expect(worstCaseLoss({ ladder, leverage: 3, maxddPct: 20, maxddAction, stopLossPct })).toBeCloseTo(loss, 2),
);

test('without leverage or brake everything can be lost, and the loss of a short counts up to twice the price', () => {
  const base = { leverage: 1, maxddPct: 0, maxddAction: 'off' };
  const entryFees = 80 * 0.00055;
  expect(worstCaseLoss({ ...base, ladder })).toBeCloseTo(80 + entryFees, 9);
  const alone = ladder && { ...ladder, rows: [] };
  // The position is 2000. At twice the price the loss is 2000, and fees are 1.1 on entry and 2.2
  // on exit.
  expect(worstCaseLoss({ ...base, leverage: 200, ladder: alone, direction: 'short' })).toBeCloseTo(2000 + 3.3, 9);
  expect(worstCaseLoss({ ...base, ladder: null })).toBe(0);
});

test('at the liquidation price only the maintenance margin is left, and no order fills beyond it', () => {
  const random = randomNumbers(2);
  for (let round = 0; round < 2_000; round++) {
    const direction = round % 2 ? 'long' : 'short';
    const sign = direction === 'long' ? 1 : -1;
    const [leverage, mmr] = [1.5 + random() * 30, random() * 0.02];
    const made = buildDcaLadder({ count: 10, dev: 0.5 + random() * 5, vol: 1 + random(), base: 10, direction });
    const walk = ladderLiquidation(made, leverage, mmr, direction);
    if (!made || !walk) throw new Error('no liquidation');
    const filled = [{ devPct: 0, margin: 10 }, ...made.rows.slice(0, walk.fillsBeforeLiq)];
    const [next] = made.rows.slice(walk.fillsBeforeLiq);
    // Equity at a price minus the maintenance margin, summed independently of the ladder walk so
    // that it can confirm the result.
    const left = (price: number) =>
      filled.reduce((sum, { devPct, margin }) => {
        const worth = (margin * leverage * price) / priceShare(devPct, direction);
        return sum + margin + sign * (worth - margin * leverage) - mmr * worth;
      }, 0);
    expect(left(walk.liqFrac)).toBeCloseTo(0, 6);
    expect(left(priceShare(filled.at(-1)?.devPct ?? 0, direction))).toBeGreaterThan(0);
    if (next) expect(left(priceShare(next.devPct, direction))).toBeLessThanOrEqual(1e-6);
  }
});

const rows = ladder?.rows ?? [];
const deal = { direction: 'long', leverage: 5, holdings: 1, avgEntry: 100, baseMargin: 10, rows };

test('an open deal counts the orders that its margin has paid for, and lets the others fill', () => {
  // The first buy and the first order have a margin of 20, which is 100 with leverage.
  expect(liveDcaLiquidation({ ...deal, investedUsd: 100 })).toMatchObject({ aoFilled: 1, fillsBeforeLiq: 2 });
  // A margin of 14.98 is just short of halfway between 10 and 20, so the first order doesn't count
  // as filled.
  expect(liveDcaLiquidation({ ...deal, investedUsd: 74.9 })).toMatchObject({ aoFilled: 0, fillsBeforeLiq: 3 });
  const last = liveDcaLiquidation({ ...deal, investedUsd: 400, holdings: 4 });
  expect(last).toEqual({
    liqPrice: expect.closeTo(80.808, 3),
    aoFilled: 3,
    fillsBeforeLiq: 0,
    liqBeforeAllFills: false,
  });
  // After two more orders the liquidation is at about 0.914 of the entry, above the third order at
  // 0.905.
  expect(liveDcaLiquidation({ ...deal, leverage: 15, investedUsd: 150, holdings: 1.5 })).toMatchObject({
    fillsBeforeLiq: 2,
    liqBeforeAllFills: true,
  });
  expect(liveDcaLiquidation({ ...deal, investedUsd: null })).toBeNull();
});
