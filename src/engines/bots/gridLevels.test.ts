/*
 * Checks level generation, the liquidation estimate and the capital of trailing grids against
 * figures that can be worked out by hand. Liquidation cases start from `grid` and capital cases
 * from `trailing`, overriding the fields that matter to them.
 */
import { expect, test } from 'vitest';
import { estimateGridLiquidation } from './estimateGridLiquidation';
import { generateGridLevels } from './generateGridLevels';
import { gridCapitalWithTrailing } from './gridCapitalWithTrailing';

test.each([
  ['arithmetic', 100, 200, 4, [100, 125, 150, 175, 200]],
  ['geometric', 100, 400, 2, [100, 200, 400]],
])('the levels of a grid with %s spacing', (spacing, low, high, count, levels) => {
  expect(generateGridLevels(low, high, count, spacing).map((level) => Number(level.toFixed(9)))).toEqual(levels);
  // The top level must equal the upper bound exactly, without the rounding that the line above
  // allows for.
  expect(generateGridLevels(low, high, count, spacing).at(-1)).toBe(high);
});

test.each([
  [100, 200, 2.5],
  [100, 200, 0],
  [200, 100, 4],
  [0, 100, 4],
  [Number.NaN, 100, 4],
])('no grid fits from %s to %s with %s steps', (low, high, count) =>
  expect(generateGridLevels(low, high, count)).toEqual([]),
);

const grid = { low: 100, high: 200, count: 2, spacing: 'arithmetic', capital: 1000, leverage: 5 };

test('a grid is liquidated before it has bought everything, or after its stop', () => {
  // The grid buys at 150 first. With leverage 5, a fall by a fifth leads to 120, and 120 / 0.99 is
  // 121.21. That is above 100, so the second level is never bought.
  expect(estimateGridLiquidation(grid)).toEqual({
    liqPrice: expect.closeTo(121.21, 2),
    fillsBeforeLiq: 1,
    totalLevels: 2,
    liqBeforeAllFills: true,
    slPrice: null,
    slSavesFirst: null,
  });
  // With leverage 2 both levels are bought, at an average of 120. Half of that, divided by 0.99,
  // is 60.61, which the stop at 95 precedes.
  expect(estimateGridLiquidation({ ...grid, leverage: 2, stopLossPct: 0.05 })).toMatchObject({
    liqPrice: expect.closeTo(60.61, 2),
    fillsBeforeLiq: 2,
    liqBeforeAllFills: false,
    slPrice: 95,
    slSavesFirst: true,
  });
  expect(estimateGridLiquidation({ ...grid, stopLossPct: 0.05 })?.slSavesFirst).toBe(false);
});

test('lower levels may get more of the capital, which lowers average price and liquidation', () => {
  const liquidationOf = (allocationMode: string, allocationMultiplier?: number) =>
    estimateGridLiquidation({ ...grid, leverage: 2, allocationMode, allocationMultiplier })?.liqPrice;
  // An unknown mode counts as an equal allocation, a custom one without a multiplier uses 1.3, and
  // multipliers above 2 have the effect of 2.
  expect(liquidationOf('EQUAL')).toBe(liquidationOf(''));
  expect(liquidationOf('custom')).toBe(liquidationOf('martingale_1.3'));
  expect(liquidationOf('custom', 5)).toBe(liquidationOf('custom', 2));
  expect(liquidationOf('custom', 2)).toBeLessThan(Number(liquidationOf('custom', 1)));
});

test.each([[{ leverage: 1 }], [{ leverage: null }], [{ capital: 0 }], [{ leverage: 100 }], [{ count: 0 }]])(
  'no grid with %j can be liquidated',
  (change) => expect(estimateGridLiquidation({ ...grid, ...change })).toBeNull(),
);

const trailing = {
  capital: 1000,
  gridCount: 9,
  trailingUpLevels: 2,
  trailingDownLevels: 3,
  levels: generateGridLevels(100, 200, 9),
  direction: 'long',
  spacingMode: 'geometric',
};
const four = { gridCount: 4, levels: generateGridLevels(100, 200, 4), trailingUpLevels: 0, trailingDownLevels: 2 };

// The first case has 10 levels of $100, so 5 more make 1500. Custom without a multiplier grows by
// 1, which buys equal quantities: the levels at 100 and 118.92 take 218.92 of 728.52, or $300.51.
// The case with a capital of 1 guards the rounding: 1.1 * 100 is slightly above 110 in floating
// point and would otherwise become 1.11.
test.each([
  [{}, 1500],
  [{ ...four, allocationMode: 'martingale_1.5' }, 1540.87],
  [{ ...four, allocationMode: 'custom', allocationMultiplier: 1.3 }, 1454.03],
  [{ ...four, allocationMode: 'custom' }, 1300.51],
  [{ capital: 1, trailingUpLevels: 1, trailingDownLevels: null }, 1.1],
  [{ direction: 'short' }, 1000],
  [{ spacingMode: 'arithmetic' }, 1000],
  [{ gridCount: 0 }, 1000],
])('capital of a grid with trailing levels: %j', (change, capital) =>
  expect(gridCapitalWithTrailing({ ...trailing, ...change })).toBe(capital),
);
