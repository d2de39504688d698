/*
 * Checks the pure functions that turn positions, orders, previews, grids and extra prices into
 * chart lines, and the rule that keeps the scale still. No chart or component is rendered: the
 * tests call the builders with plain records and look at the returned lines. Most compare titles
 * and prices through `written`; drags are tried by calling the `allow` and `drop` of a line
 * directly.
 */
import { expect, test, vi } from 'vitest';
import { CHART_THEMES } from '#charting/ChartPalette';
import type { PriceLine } from '#charting/PriceLines';
import type { ListedPosition } from '#core/data/trading/settlingStore';
import type { ChartOrderPreview } from '#core/stores/chartOrderPreviewStore';
import type { Order, Position } from '#records/trading';
import { restingPrices } from './createExitFit';
import { extraLines } from './extraLines';
import { gridLines } from './gridLines';
import { orderLines } from './orderLines';
import { positionLines } from './positionLines';
import { previewLines } from './previewLines';

const palette = CHART_THEMES.dark;
/**
 * Joins title and price, so one expected list checks names, prices and order together.
 */
const written = (lines: readonly PriceLine[]) => lines.map(({ title, price }) => `${title} ${price}`);

/**
 * Base record with all exits set; each case below overrides only the fields it is about.
 */
const position: Position = {
  id: 'p1',
  pair: 'BTCUSDT',
  exchange: 'bybit',
  source: 'MANUAL',
  direction: 'long',
  qty: '1',
  entry_price: '100',
  mark_price: '100',
  liq_price: '50',
  sl_price: '95',
  tp_price: '105',
  tps: [],
  upnl_usd: '0',
  upnl_pct: '0',
  created_at: '2026-05-14T00:00:00Z',
};

// The cases cover both sources of targets: a filled `tps` replaces `tp_price`, so 105 is gone when
// 101 and 102 are given. An entry price of 0 yields no entry line, and a figure that can't be read
// loses only its own line.
test.each<[string, Partial<ListedPosition>, string[]]>([
  ['with one target', {}, ['LONG Entry 100', 'SL 95', 'TP 105', 'Liq 50']],
  ['whose order has had no answer', { settling: true }, ['LONG Entry? 100', 'SL 95', 'TP 105', 'Liq 50']],
  ['with several', { tps: ['101', '102'] }, ['LONG Entry 100', 'SL 95', 'TP1 101', 'TP2 102', 'Liq 50']],
  [
    'that is just being opened',
    { direction: 'short', entry_price: '0', liq_price: null, sl_price: null, tp_price: null },
    [],
  ],
  [
    'with torn figures',
    { sl_price: JSON.parse('""'), liq_price: '0', tp_price: JSON.parse('"x"') },
    ['LONG Entry 100'],
  ],
])('the lines of a position %s', (_, changes, lines) => {
  expect(written(positionLines({ ...position, ...changes }, palette))).toEqual(lines);
});

/**
 * `tp2` is null between two targets on purpose, to show that the numbering closes the gap.
 */
const order: Order = {
  id: 'o1',
  pair: 'BTCUSDT',
  exchange: 'bybit',
  type: 'limit',
  direction: 'short',
  source: 'MANUAL',
  qty: '1',
  price: '120',
  sl: '130',
  tp1: '100',
  tp2: null,
  tp3: '110',
  tps: [],
  status: 'pending',
  fill_qty: null,
  avg_fill_price: null,
  created_at: '2026-05-14T00:00:00Z',
  expires_at: null,
};

test('an order numbers only the targets that it has, and never a single one', () => {
  expect(written(orderLines(order, palette))).toEqual(['SHORT Limit 120', 'SL 130', 'TP1 100', 'TP2 110']);
  // A filled `tps` wins over `tp1` to `tp3`, so 90 is the only target and has no number.
  const trigger = orderLines({ ...order, type: 'trigger', tps: ['90'], sl: null }, palette);
  expect(written(trigger)).toEqual(['SHORT Trigger 120', 'TP 90']);
});

const preview: ChartOrderPreview = {
  pair: 'BTCUSDT',
  dir: 'long',
  sumber: 'trade',
  entry: 100,
  sl: 95,
  tps: [110],
  liq: 60,
};

test('the lines of a preview can be dropped elsewhere, except for the liquidation and several targets', () => {
  const drop = vi.fn(() => true);
  const lines = previewLines(preview, palette, { onDrag() {}, drop });
  expect(written(lines.filter((line) => line.drop))).toEqual(['Entry 100', 'SL 95', 'TP 110']);
  // Each line is dropped one above its own price, so the recorded calls show both the kind and the
  // price that were passed on.
  for (const line of lines) line.drop?.(line.price + 1);
  expect(drop.mock.calls).toEqual([
    ['entry', 101],
    ['sl', 96],
    ['tp', 111],
  ]);
  // With two targets `previewPrices` gives null for `tp`, so even the first one, whose key is
  // still `preview:tp0`, gets no `drop`.
  const several = previewLines({ ...preview, tps: [110, 120] }, palette, { onDrag() {}, drop });
  expect(written(several.filter((line) => line.drop))).toEqual(['Entry 100', 'SL 95']);
});

// Only a preview whose `sumber` is `trade` has prices that can be changed, whatever callbacks are
// passed in.
test('a signal shows both ends of its entry zone and cannot be dragged', () => {
  const lines = previewLines({ ...preview, sumber: 'signal', entry: null, entryZone: [98, 99], liq: null }, palette, {
    onDrag() {},
    drop: () => true,
  });
  expect(written(lines)).toEqual(['Entry 98', 'Entry 99', 'SL 95', 'TP 110']);
  expect(lines.some((line) => line.drop)).toBe(false);
});

test('the outer levels of a grid can be dragged, but not past each other', () => {
  const drop = vi.fn();
  // The level that is not a number is filtered out after the boundaries are chosen by index, so
  // 120 is still the upper one.
  const lines = gridLines([100, 110, Number.NaN, 120], drop);
  expect(lines.map(({ price, title }) => [price, title])).toEqual([
    [100, 'GRID LOW'],
    [110, undefined],
    [120, 'GRID HIGH'],
  ]);
  const [low, , high] = lines;
  // The boundaries stay 0.1% apart: low stops at 120 × 0.999 = 119.88, high at 100 × 1.001 =
  // 100.1. Prices on the permitted side, 90 and 130, pass unchanged.
  expect([low?.allow?.(130), low?.allow?.(90), high?.allow?.(90), high?.allow?.(130)]).toEqual(
    [119.88, 90, 100.1, 130].map((price) => expect.closeTo(price)),
  );
  high?.drop?.(130);
  expect(drop.mock.calls).toEqual([['high', 130]]);
});

// With one level there is no opposite boundary to limit a drag, so `allow` and `drop` are absent
// although a callback is given.
test('a single grid level is the lower boundary and cannot be dragged', () => {
  expect(gridLines([100], vi.fn())).toEqual([
    { key: 'grid0', price: 100, color: '#8b7cf6', width: 2, dash: 'solid', hasLabel: true, title: 'GRID LOW' },
  ]);
  expect(gridLines([])).toEqual([]);
});

test('extra lines are dashed by default, and left out without a price', () => {
  const lines = extraLines([
    { price: 100, color: '#fff' },
    { price: 110, color: '#fff', dashed: false, axisLabel: true, title: 'Goal' },
    { price: 0, color: '#fff' },
    { price: Number.POSITIVE_INFINITY, color: '#fff' },
  ]);
  expect(lines.map(({ dash, hasLabel, title }) => [dash, hasLabel, title])).toEqual([
    ['dashed', false, undefined],
    ['solid', true, 'Goal'],
  ]);
});

test('the scale stays while stop and target of an order follow each tick, and moves when they are changed', () => {
  const first = restingPrices([98, 104], [], 100);
  // Each price is moved a tenth of its distance further from the market: 98 is 2 below 100 and
  // gives 97.8, 104 is 4 above and gives 104.4.
  expect(first).toEqual([97.8, 104.4]);
  // The kept prices still lie 1 to 1.3 times as far from the market: 2.3 / 2 = 1.15 and 4.3 / 4 =
  // 1.075.
  expect(restingPrices([98.1, 104.1], first, 100.1)).toEqual(first);
  // The stop at 97 is now beyond the kept 97.8, so it gets 97 - 0.3 = 96.7, while the target keeps
  // 104.4.
  expect(restingPrices([97, 104], first, 100)).toEqual([96.7, 104.4]);
});
