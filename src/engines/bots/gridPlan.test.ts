/*
 * Tests the grid builder's plan by replaying what a user does. `after` runs the steps in order
 * through `does`, which computes the plan on display, lets the step react to it and merges the
 * result into the choices; the plan of the final choices is then compared. The facts stay the same
 * during a replay, so a test overrides them to describe another market, exchange or account. The
 * last tests start from an existing bot instead of a new grid.
 */
import { expect, test } from 'vitest';
import { toGridBot } from './GridBot';
import type { GridFacts } from './GridFacts';
import { fixGrid, gridActs } from './gridActs';
import { clonedGrid, editedGrid, type GridChoices, NEW_GRID } from './gridChoices';
import { type GridPlan, gridPlan } from './gridPlan';
import { gridPresetSettings } from './gridPresetSettings';
import { gridRiskAt, riskBandOf } from './gridRisk';
import { wireGrid } from './sampleBots';

const preset = (id: string, grid_count: number, atr_mult: number) =>
  gridPresetSettings({ id, label: id, description: '', config: { grid_count, atr_mult } });

/**
 * The figures fit together. The range is the price of 67500 plus and minus 5 ATRs of 660, as in
 * the balanced template. Bots may use 80% of the $1000, and $300 of that is taken, which leaves
 * $500 for a new one.
 */
const FACTS: GridFacts = {
  exchange: 'bybit',
  isExchangeKnown: true,
  presets: [preset('grid_conservative', 10, 7), preset('grid_balanced', 20, 5), preset('grid_aggressive', 40, 3)],
  range: { low: '64200', high: '70800', atr: '660', current: '67500' },
  least: { supported: true, min_notional: 5, min_qty: 0.00001, qty_step: 0.00001 },
  portfolio: { supported: true, equity_usd: '1000', allocated_active_usd: '300', cap_fraction: '0.8' },
  price: 67500,
  firstPrice: 67500,
  mmr: undefined,
  free: 700,
  balance: 800,
  available: 700,
  isPending: false,
};

/**
 * A step gets the plan on display because an action may depend on shown values that the choices
 * don't hold yet.
 */
type Step = (shown: GridPlan) => Partial<GridChoices>;

function does(before: GridChoices, step: Step, facts: GridFacts): GridChoices {
  const shown = gridPlan(before, facts);
  // The step comes last, so that its own values win over those that `fixGrid` keeps from the
  // display.
  return { ...before, ...fixGrid(before, shown), ...step(shown) };
}

/** The plan after several actions, with the same facts throughout. */
function after(steps: readonly Step[], facts: Partial<GridFacts> = {}, first: GridChoices = NEW_GRID): GridPlan {
  const then = { ...FACTS, ...facts };
  const choices = steps.reduce((before, step) => does(before, step, then), first);
  return gridPlan(choices, then);
}

const { set, setBound, setCount, setRisk, setBrakes, choosePair, chooseTf } = gridActs;
/**
 * Just the part of the key after "gridBuilder."; undefined if nothing is wrong.
 */
const faultOf = (steps: readonly Step[], facts?: Partial<GridFacts>) => after(steps, facts).fault?.key.split('.')[1];

test('a new grid follows template, market and capital until the user sets something else', () => {
  const fresh = after([]);
  // 16 grids have 17 levels of $5.88. At 70800 that buys 0.00008, worth $5.14 at 64200. With 17
  // grids it would be 0.00007, worth $4.49 and below the minimum of $5. With $1000 the template's
  // 20 grids fit.
  expect(fresh).toMatchObject({ bounds: { low: 64200, high: 70800 }, gridCount: 16, isCountAutomatic: true });
  expect(fresh.deploy).toMatchObject({ preset: 'balanced', range_low: '64200', grid_count: 16, leverage: null });
  expect(after([set({ capital: 1000 })]).gridCount).toBe(20);
  expect(after([setCount(7), set({ capital: 1000 })]).gridCount).toBe(7);
});

// Figures change gradually while the name changes in bands: 0.25 is still conservative, but its
// ATR multiple has gone from 7 to 6. Both 0.34 and 0.66 count as balanced. An empty object leaves
// the figures unchecked.
test.each([
  [0, 'conservative', { atrMult: 7, gridsN: 10, maxDDN: 10, dailyPctN: 3 }],
  [0.25, 'conservative', { atrMult: 6, gridsN: 15, maxDDN: 13, dailyPctN: 4 }],
  [0.34, 'balanced', {}],
  [0.66, 'balanced', {}],
  [0.75, 'aggressive', { atrMult: 4, gridsN: 30, maxDDN: 53, dailyPctN: 6.5 }],
  [1, 'aggressive', { atrMult: 3, gridsN: 40, maxDDN: 90, dailyPctN: 8 }],
])('the risk slider at %s is %s', (risk, band, figures) => {
  expect(riskBandOf(risk)).toBe(band);
  // Without templates the slider still has figures to work with.
  expect(gridRiskAt([], risk)).toMatchObject(figures);
});

test.each([
  ['close', 151.2],
  ['pause', null],
  ['cancel', null],
  ['off', null],
])('a grid has a largest loss only if its drawdown limit closes the position: %s', (maxDDAction, loss) => {
  // 15% of $1000 is $150, and buying and selling the full grid adds $1.20 in fees.
  expect(after([set({ capital: 1000 }), setBrakes({ maxDDAction, maxDD: 15 })]).worstLoss).toBe(loss);
});

// The levels are 100 and 141.42, and the upper one is bought at 120 or 110 without changing its
// quantity. The average is then 108.28 or 104.14; less a fifth for leverage 5 and divided by 0.99,
// that gives 87.5 or 84.2.
test.each([
  ['the current price', null, 87.5],
  ['its entry price', 110, 84.2],
])('a grid buys the levels above at %s, which moves its liquidation', (_, entryPrice, liquidation) => {
  const facts = { range: { low: 100, high: 200, atr: 1, current: 120 }, price: 120 };
  const plan = after([setCount(2), set({ leverage: 5, entryPrice })], facts);
  expect(plan.liquidation?.liqPrice).toBeCloseTo(liquidation, 1);
});

test('the risk slider sets template, count, range and brakes, the daily loss only in percent', () => {
  // Without portfolio data, $5000 isn't held against the $500 that bots have left.
  const roomy = { portfolio: null };
  const bold = after([set({ capital: 5000 }), setCount(5), setBound('low', 60000), setRisk(1)], roomy);
  // The slider replaces the typed count and bound. Three ATRs of 660 are 1980 on either side of
  // 67500. The daily loss in dollars keeps its 20.
  expect(bold).toMatchObject({
    gridCount: 40,
    bounds: { low: 65520, high: 69480 },
    brakes: { maxDD: 90, dailyLoss: 20 },
  });
  expect(bold.deploy?.preset).toBe('aggressive');
  expect(after([setBrakes({ dailyLossMode: 'pct' }), setRisk(0)]).brakes.dailyLossPct).toBe(3);
  // Seven ATRs of 100 would put the lower bound at -400. It stops at half the price instead, while
  // the upper one is 300 + 700.
  const wide = after([setRisk(0)], { range: { low: 1, high: 2, atr: 100, current: 300 }, price: 300 });
  expect(wide.bounds).toEqual({ low: 150, high: 1000 });
});

// An undefined range is still loading, and a null one has failed. After a failure the range is
// provisional, 8% on either side of the first price, unless there are earlier bounds to keep. With
// an ATR of 0 the slider can't set a range, so the typed bound stays.
test.each<[string, readonly Step[], Partial<GridFacts>, unknown]>([
  ['a bound that was typed before the range came', [setBound('low', 60000)], {}, { low: 60000, high: 70800 }],
  ['an emptied bound', [setBound('low', 60000), setBound('low', null)], {}, { low: 60000, high: 70800 }],
  ['a pair whose range is loading', [choosePair('SOLUSDT')], { range: undefined }, { low: null, high: null }],
  [
    'the risk slider while the ATR is unknown',
    [setBound('low', 60000), setRisk(1)],
    { range: { low: '64200', high: '70800', atr: '0', current: '0' } },
    { low: 60000, high: 70800 },
  ],
  ['a range that failed', [], { range: null, firstPrice: 150 }, { low: 138, high: 162 }],
  ['a range that failed, without a price', [], { range: null, firstPrice: undefined }, { low: null, high: null }],
  [
    'another timeframe that has none',
    [setBound('low', 60000), setBound('high', 70000), chooseTf('240')],
    { range: null },
    { low: 60000, high: 70000 },
  ],
])('the range after %s', (_, steps, facts, bounds) => {
  expect(after(steps, facts).bounds).toEqual(bounds);
});

// With 40 grids a level gets $2.44, below the minimum of $5. The advice then depends on the money
// at hand: with equity of $380, bots may use $304, of which $300 is taken. The capital of $600
// fails because only $500 is left. Undefined facts make the form wait.
test.each<[string, readonly Step[], Partial<GridFacts>?]>([
  ['faultNoRange', [], { range: null, firstPrice: undefined }],
  ['faultPrice', [setBound('low', 'unclear')]],
  ['faultPrice', [setBound('low', 65)]],
  ['faultRange', [setBound('low', 71000)]],
  ['faultLimits', [set({ capital: null })]],
  ['faultLimits', [set({ capital: 15000 })]],
  ['faultWhole', [setCount(2)]],
  ['faultWhole', [setCount(5_000_000)]],
  ['faultWhole', [set({ leverage: 2.5 })]],
  ['faultPrice', [set({ trailingDown: 1, floor: 50 })]],
  ['faultWaiting', [], { range: undefined }],
  ['faultWaiting', [], { least: undefined }],
  ['faultWaiting', [], { isExchangeKnown: false }],
  ['belowMinimum', [setCount(40)]],
  ['fewerGrids', [setCount(40), set({ trailingUp: 20 })], { available: 250 }],
  ['tooPoor', [setCount(40)], { portfolio: { ...FACTS.portfolio, supported: true, equity_usd: '380' } }],
  ['deployDisabledPortfolio', [set({ capital: 600 })]],
])('%s keeps a grid from being deployed', (fault, steps, facts) => {
  const plan = after(steps, facts);
  expect(faultOf(steps, facts)).toBe(fault);
  expect(plan.deploy).toBeNull();
});

test('choosing another pair clears the prices of the former one', () => {
  const waiting = [set({ entryPrice: 66000, trailingDown: 1, floor: 60000 })];
  const { settings } = after([...waiting, choosePair('ETHUSDT')]);
  // The number of trailing levels survives because, unlike a price, it means the same for another
  // pair.
  expect(settings).toMatchObject({ entryPrice: null, floor: null, trailingDown: 1 });
});

// The floor of 50 would be a fault in a long grid, but a short one doesn't use it. Null facts are
// answers without data and let the grid pass, whereas undefined ones would make it wait.
test('hidden fields don’t block a grid, and neither do an unknown minimum and balance', () => {
  expect(faultOf([set({ trailingDown: 1, floor: 50 }), set({ direction: 'short' })])).toBeUndefined();
  expect(faultOf([setCount(40)], { least: null, portfolio: null })).toBeUndefined();
});

test('a form keeps its exchange after the first change, unless that was only a guess', () => {
  expect(does(NEW_GRID, setBound('low', 60000), FACTS).exchange).toBe('bybit');
  // A guessed exchange stays undefined in the choices, so that the real one can still take its
  // place.
  expect(does(NEW_GRID, setBound('low', 60000), { ...FACTS, isExchangeKnown: false }).exchange).toBeUndefined();
});

test('templates that load after the first change are ignored', () => {
  const begun = does(NEW_GRID, setBrakes({ maxDD: 20 }), { ...FACTS, presets: null });
  const lateOn = gridPlan(begun, FACTS);
  // Only the name shows that the late templates were ignored: $100 allows 16 grids with or without
  // the balanced one.
  expect(lateOn.deploy).toMatchObject({ preset: 'custom', grid_count: 16 });
});

test('the exchange’s smallest order limits the number of grids for a capital', () => {
  // The smallest step of 0.001 costs $70.80 at the upper bound, which now matters more than the
  // minimum of $5.
  const least = { supported: true, min_notional: 5, min_qty: 0.001, qty_step: 0.001 };
  const poor = after([], { least });
  // No count fits $100, so the automatic one is 0, but the field shows the fewest grids allowed.
  // Those 3 grids have 4 levels of $70.80, or $283.20, rounded up to 284.
  expect(poor).toMatchObject({ gridCount: 3, automaticCount: 0, sizing: { isBelowLeast: true } });
  expect(poor.sizing.capitalForFewest).toBe(284);
  expect(after([set({ capital: 284 })], { least }).deploy?.grid_count).toBe(3);
  // Without a range there is no price to judge orders by, so the template's count stands.
  expect(after([], { least, range: undefined })).toMatchObject({ gridCount: 20, sizing: { isBelowLeast: false } });
  const typed = after([setCount(15)], { least }).sizing;
  expect(typed.perLevel).toBe(6.25);
  // 16 levels of $70.80 are $1132.80.
  expect(typed.capitalNeeded).toBe(1133);
  expect(after([set({ capital: 2000, leverage: 2 })], { least })).toMatchObject({ gridCount: 20, automaticCount: 20 });
  // $4000 would pay for 56 levels, but without a template the count stops at 50.
  expect(after([set({ capital: 2000, leverage: 2 })], { least, presets: [] }).gridCount).toBe(50);
});

// In the wide range 11 grids have levels of $8.33, which buy 2.8 at 2.9, worth $5.04 at 1.8. One
// more grid would buy 2.6, worth $4.68. In the coarse one 5 pieces are worth $4.50 at 0.9, so each
// level must pay for 10.
test.each([
  ['a narrow', 2.49, 2.51, 0.1, 17],
  ['a wide', 1.8, 2.9, 0.1, 11],
  ['a fine', 1.8, 2.9, 0.0001, 11],
  ['a coarse', 0.9, 1.1, 5, 8],
])('no order of %s grid is worth less than the minimum, even at the lowest price', (_, low, high, step, count) => {
  const least = { supported: true, min_notional: 5, min_qty: step, qty_step: step };
  const { deploy, levels, sizing } = after([], { range: { low, high, atr: 1, current: low }, price: low, least });
  expect(deploy?.grid_count).toBe(count);
  // Quantities are rounded down to whole steps at each level's price, then valued at the lowest
  // price, where they are worth least.
  const values = levels.map((price) => Math.floor(sizing.perLevel / price / step) * step * low);
  expect(Math.min(...values)).toBeGreaterThanOrEqual(5);
});

// An even split gives each of 11 levels $9.09, so the usual minimum check passes, and only a
// growing allocation pushes an order below $5. For a neutral grid the price matters: 3.62 in the
// middle of the range, 1.46 near its top. With 3 grids even the smallest order is large enough.
test.each([
  ['long', 'equal', 10, 110, null],
  ['long', 'martingale_1.5', 10, 110, 1],
  ['short', 'martingale_1.5', 10, 110, 0.77],
  ['neutral', 'martingale_1.5', 10, 110, 3.62],
  ['neutral', 'martingale_1.5', 10, 118, 1.46],
  ['long', 'martingale_1.5', 3, 110, null],
] as const)('a %s grid with %s allocation on %s grids at $%s leaves too little for an order: %s', (...grid) => {
  const [direction, allocation, count, price, order] = grid;
  const range = { low: 100, high: 120, atr: 1, current: 110 };
  const { smallestOrder, fault } = after([setCount(count), set({ direction, allocation })], { range, price });
  expect(smallestOrder).toEqual(order && expect.closeTo(order, 2));
  // This is only a warning: the exchange decides.
  expect(fault).toBeNull();
});

test('profit per grid is net of fees', () => {
  const even = after([setCount(15)]).profit;
  // The step is about 0.65%, and fees take about 0.12% of it.
  expect(even?.least).toBeCloseTo(0.53, 2);
  const { least, most } = after([setCount(15), set({ spacing: 'arithmetic' })]).profit ?? {};
  // Arithmetic steps are $440 each, which is about 0.63% at the top of the range and 0.69% at the
  // bottom, before fees.
  expect([least, most]).toEqual([expect.closeTo(0.5, 2), expect.closeTo(0.56, 2)]);
  // 15 grids within half a percent leave about 0.03% per step, less than the fees.
  const tight = after([setCount(15), setBound('low', 100), setBound('high', 100.5)], { price: 100 });
  expect(tight.profit?.isTooTight).toBe(true);
});

test('levels that follow the price add to the capital of long grids only', () => {
  const following = [setCount(9), set({ trailingUp: 2 })];
  // 9 grids have 10 levels of $10. Two more make $120, which exceeds the $110 that is free.
  expect(after(following, { free: 110 })).toMatchObject({ capLock: 120, isShort: true });
  const short = [...following, set({ direction: 'short' })];
  expect(after(short, { free: 110 })).toMatchObject({ capLock: 100, isShort: false });
  const custom = [setCount(4), set({ capital: 1000, allocation: 'custom', trailingDown: 2 })];
  const range = { low: 100, high: 200, atr: 1, current: 150 };
  // The multiplier is the default of 1.3, and the two new levels below cost as much as the two
  // lowest present ones, $454.03, rather than $200 each.
  expect(after(custom, { range, price: 150 }).capLock).toBe(1454.03);
});

// From 100 to 121 in 2 grids each level is 1.1 times the one below. A stop of 10% above 121
// happens to be at 133.1 too, like the first trailing level. The order of the lines is part of the
// check.
test.each<[string, readonly Step[], readonly unknown[]]>([
  [
    'a neutral grid',
    [set({ direction: 'neutral', stopLoss: 0.1 })],
    [
      [90, 'stop', 'L'],
      [133.1, 'stop', 'S'],
    ],
  ],
  [
    'a long one that follows the price',
    [set({ trailingDown: 1, trailingUp: 2, floor: 80 })],
    [
      [90.91, 'trailing'],
      [133.1, 'trailing'],
      [146.41, 'trailing'],
      [80, 'floor'],
    ],
  ],
  ['a short one', [set({ direction: 'short', stopLoss: 0.1, trailingUp: 2 })], [[133.1, 'stop']]],
])('the lines beside the levels of %s', (_, steps, guides) => {
  const range = { low: 100, high: 121, atr: 1, current: 110 };
  const shown = after([setCount(2), ...steps], { range, price: 110 }).guides;
  expect(shown.map(({ price, role, side }) => [Number(price.toFixed(2)), role, ...(side ? [side] : [])])).toEqual(
    guides,
  );
});

test('a short grid is deployed without trailing settings, but its backtest has them', () => {
  const following = [set({ trailingUp: 2, trailingDown: 1, stopFollows: true, floor: 60000, stopLoss: 0.05 })];
  // Fractions and prices are sent as strings, and a take profit of 0, which is off, as null.
  expect(after(following).deploy).toMatchObject({
    stop_loss_pct: '0.05',
    take_profit_pct: null,
    trailing_up_levels: 2,
    trailing_down_sl_mode: 'follow',
    trailing_down_floor_price: '60000',
  });
  const short = after([...following, set({ direction: 'short' })]);
  expect(short.deploy).toMatchObject({
    trailing_up_levels: 0,
    trailing_down_levels: 0,
    trailing_down_sl_mode: null,
    trailing_down_floor_price: null,
  });
  // The backtest gets the settings as they were chosen, even those that the direction makes
  // useless.
  expect(short.backtest).toMatchObject({ trailing_up_levels: 2, trailing_down_levels: 1, strategy_type: 'grid' });
});

// Brakes are nested under `breaker` for a deployment but not for a backtest, and a daily limit of
// 0 is sent as "0" to one and as null to the other. The multiplier is sent for a custom
// allocation, but is null where the mode's name already contains it.
test.each<[string, Step, object, object]>([
  [
    'custom allocation',
    set({ allocation: 'custom' }),
    { allocation_multiplier: '1.3' },
    { allocation_multiplier: '1.3' },
  ],
  [
    'the trailing stop of a neutral grid',
    set({ trailingStop: 0.1, direction: 'neutral' }),
    { trailing_stop_pct: '0.1' },
    { trailing_stop_pct: '0.1' },
  ],
  ['a growing allocation', set({ allocation: 'martingale_1.5' }), { allocation_multiplier: null }, {}],
  [
    'a daily loss in percent',
    setBrakes({ dailyLossMode: 'pct' }),
    { breaker: { daily_loss_pct: '5' } },
    { daily_loss_pct: '5' },
  ],
  ['no daily limit', setBrakes({ dailyLoss: 0 }), { breaker: { daily_loss_limit: '0' } }, { daily_loss_limit: null }],
  [
    'a drawdown that closes',
    setBrakes({ maxDDAction: 'close' }),
    { breaker: { max_dd_action: 'close', max_dd_pct: '15' } },
    { max_dd_pct: '15' },
  ],
])('what is sent for %s', (_, step, deploy, backtest) => {
  expect(after([step]).deploy).toMatchObject(deploy);
  expect(after([step]).backtest).toMatchObject(backtest);
});

test('a neutral grid is sent as a long one if the exchange has no neutral grids', () => {
  const neutral = after([set({ direction: 'neutral' })], { exchange: 'okx' });
  expect(neutral).toMatchObject({ directions: ['long', 'short'], deploy: { direction: 'long' } });
});

/**
 * No template is called "Homemade", so these tests also show that a bot keeps the name of an
 * unlisted one.
 */
const bot = toGridBot({ ...wireGrid, preset: 'Homemade', daily_loss_limit: '7', direction: 'short' }, Date.now());

test('a clone keeps settings and range of its bot, but neither capital nor daily loss', () => {
  const clone = after([], { range: null }, clonedGrid(bot));
  // Capital and daily loss are those of a new grid, 100 and 20, although the bot has a daily limit
  // of 7. The range needs no market data.
  expect(clone.deploy).toMatchObject({
    preset: 'Homemade',
    range_low: '60000',
    grid_count: 9,
    capital: '100',
    direction: 'short',
    breaker: { daily_loss_limit: '20', max_dd_pct: '15', max_dd_action: 'close' },
  });
  // Without data about the pair, neither another timeframe nor the slider moves the bot's own
  // range. Another pair does replace it, as the next check shows.
  expect(after([chooseTf('240'), setRisk(1)], { range: null }, clonedGrid(bot)).bounds.low).toBe(60000);
  const another = after([choosePair('SOLUSDT')], {}, clonedGrid(bot));
  expect(another.bounds.low).toBe(64200);
});

test('only the brakes of an activated bot are saved, and of a pending one its range and template too', () => {
  // The capital lock is calculated, not typed. A short grid adds no levels, so it equals the bot's
  // capital.
  const brakes = { max_dd_pct: '30', daily_loss_limit: '7', capital_lock: '300' };
  const edited = [setBrakes({ maxDD: 30 })];
  // Apart from `breaker` the update must have no other fields, so an activated bot can't have its
  // range changed.
  expect(after(edited, {}, editedGrid(bot)).update).toEqual({ breaker: expect.objectContaining(brakes) });
  expect(after(edited, { isPending: true }, editedGrid(bot)).update).toMatchObject({
    breaker: brakes,
    preset: 'Homemade',
    range_low: '60000',
    range_high: '70000',
    grid_count: 9,
  });
  // A pending bot still has to meet the exchange's minimum: $300 over 50 levels is $6 each, far
  // below $50.
  expect(
    after(
      [setCount(49)],
      { isPending: true, least: { ...FACTS.least, supported: true, min_notional: 50, min_qty: null, qty_step: null } },
      editedGrid(bot),
    ).fault?.key,
  ).toBe('gridBuilder.belowMinimum');
});
