/*
 * Checks how the dialog's texts become a change of a limit order. Each case starts from the texts
 * that `limitTextsOf` makes of one order and overrides some of them, so fields left alone must be
 * missing from the result.
 */
import { expect, test } from 'vitest';
import type { Order } from '#records/trading';
import { limitTextsOf, readLimitEdit } from './readLimitEdit';

/**
 * `tps` has a target that `tp1` to `tp3` lack, so the targets field starts as "65000 66000".
 */
const order: Order = {
  id: 'o1',
  pair: 'BTCUSDT',
  exchange: 'bybit',
  type: 'limit',
  direction: 'long',
  source: 'AUTO',
  qty: '0.1',
  price: '64000.5',
  sl: '63000',
  tp1: '65000',
  tp2: null,
  tp3: null,
  tps: ['65000', '66000'],
  status: 'pending',
  fill_qty: '0',
  avg_fill_price: null,
  created_at: '2026-05-14T00:00:00Z',
  expires_at: null,
};

test.each([
  ['nothing', {}, null],
  ['emptied fields', { price: ' ', stop: '', targets: '' }, null],
  ['a decimal comma', { price: '64100,5' }, { entry: 64100.5 }],
  ['several targets', { targets: '65500, 66000  67000' }, { tps: [65500, 66000, 67000] }],
  ['prices as the screen writes them', { price: '64,100.50', stop: '63,100' }, { entry: 64100.5, sl: 63100 }],
  ['all at once', { price: '64100', stop: '63100', targets: '65500' }, { entry: 64100, sl: 63100, tps: [65500] }],
])('reads what to change of a limit order: %s', (_, typed, change) => {
  expect(readLimitEdit(order, { ...limitTextsOf(order), ...typed })).toEqual({ wrong: null, change });
});

// The first column is the field to be reported. In the first row price and stop are both
// unreadable, and the price is named because it is read first.
test.each([
  ['price', { price: '6,410', stop: 'x' }],
  ['price', { price: '64.100' }],
  ['price', { price: '0' }],
  ['stop', { stop: '6,310' }],
  ['stop', { stop: '63.100' }],
  ['stop', { stop: 'abc', targets: '65500' }],
  ['targets', { targets: '65500 0' }],
  ['targets', { targets: '65500 66.000' }],
  ['targets', { targets: ',' }],
  ['targets', { targets: '65500,5' }],
  ['targets', { targets: '1 2 3 4' }],
])('an unreadable %s in %o is never ignored', (wrong, typed) => {
  expect(readLimitEdit(order, { ...limitTextsOf(order), ...typed })).toEqual({ wrong });
});

test('the field has all targets of an order, because saving replaces them all', () => {
  // With `tps` empty, the single targets count: 65000 comes from the order above, the other two
  // from here.
  expect(limitTextsOf({ ...order, tps: [], tp2: '66000', tp3: '67000' }).targets).toBe('65000 66000 67000');
});
