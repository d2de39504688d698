/*
 * Checks how an order sized by its stop is planned: from the chosen share of the balance to the
 * quantity, the leverage and the draft for the preview. The orders are planned with null as the
 * preview, so their leverage rests on an estimate. That estimate, and the limit that an answer of
 * the service puts in its place, are then tested on their own.
 */
import { expect, test } from 'vitest';
import type { OrderTerms } from './OrderTerms';
import { type Entry, plannedEntry } from './plannedEntry';
import { isLiquidatedFirst, type SafeLeverage, safeCap, wayToStop } from './safeLeverage';

const TERMS: OrderTerms = {
  exchange: 'bybit',
  balance: 10_000,
  risk: 0.01,
  leverage: 20,
  ceiling: null,
  positions: [],
  waitsFor: null,
};
const LONG: Entry = { direction: 'long', entry: 105, stop: 100 };

test('the size loses the chosen share of the balance at the stop, with a leverage that is safe for it', () => {
  // 1% of 10,000 is 100, and 100 over the 5 from 105 to 100 gives 20. The draft keeps the 20× of
  // the terms, while the planned leverage comes down to 13.
  expect(plannedEntry('SOLUSDT', LONG, TERMS, null)).toMatchObject({
    ...{ roundedQty: 20, allowedQty: 20, riskUsd: 100, notional: 2100, margin: 2100 / 13, leverage: 13 },
    draft: { pair: 'SOLUSDT', type: 'limit', qty: '20.000000', price: '105', sl_price: '100.00', leverage: 20 },
  });
  expect(plannedEntry('SOLUSDT', LONG, { ...TERMS, ceiling: 5 }, null).leverage).toBe(5);
});

test('what the balance can carry today is told, and refuses an order that trades now', () => {
  // 10% of 10,000 over a way of 5 gives 200, worth 21,000 at 1×. The balance carries just 9,500 /
  // 105, about 90.5.
  const poor = { ...TERMS, leverage: 1, risk: 0.1 };
  const order = plannedEntry('SOLUSDT', LONG, poor, null);
  expect(order).toMatchObject({ roundedQty: 200, refusal: { key: 'orderPanel.marginExceedsBalance' } });
  expect(order.allowedQty).toBeCloseTo((10_000 * 0.95) / 105, 6);
});

const WAY = 2 / 29;

test.each<[string, number, number, number, SafeLeverage | null]>([
  ['no answer yet', 10, 29, 27, null],
  ['an answer for this stop', 11, 29, 27, { most: 11, way: WAY }],
  ['a market that has moved a little since', 11, 29.1, 27, { most: 11, way: WAY }],
  ['an answer for a nearer stop', 10, 29, 27, { most: 40, way: WAY / 2 }],
  ['an entry that may be farther away', 7, 30, 27, { most: 11, way: WAY }],
  ['a stop very far away', 1, 29, 1, null],
])('an estimate limits the leverage until the service has answered for such a stop: %s', (_, cap, from, stop, told) => {
  expect(safeCap(wayToStop(from, stop), told)).toBe(cap);
});

test('bought at 30 with a stop at 27, a position is liquidated first at 10×, but not at 9×', () => {
  // The way is 3 of 30, or 10%. That is the whole margin at 10×, while at 9× the margin is 11.1%.
  const way = wayToStop(30, 27);
  expect([9, 10].map((leverage) => isLiquidatedFirst(way, leverage))).toEqual([false, true]);
});

test.each([
  ['no balance', LONG, { ...TERMS, balance: null }],
  ['no way to the stop', { ...LONG, stop: 105 }, TERMS],
  ['nothing typed', null, TERMS],
])('no preview is requested with %s', (_, entry, terms) => {
  expect(plannedEntry('SOLUSDT', entry, terms, null).draft).toBeNull();
});
