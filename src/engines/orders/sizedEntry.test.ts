/*
 * Checks the size, leverage and preview draft of a waiting order, and the estimate that caps its
 * leverage. The cases share one set of terms and vary the entry, the stop or the service's last
 * answer.
 */
import { expect, test } from 'vitest';
import { isLiquidatedFirst, type SafeLeverage, wayToStop } from './safeLeverage';
import { type SizingTerms, sizedEntry, type WaitingEntry } from './sizedEntry';

const TERMS: SizingTerms = { exchange: 'bybit', balance: 10_000, risk: 0.01, leverage: 20, mostLeverage: 50 };
const LONG = { pair: 'SOLUSDT', direction: 'long', entry: 105, stop: 100, farthest: 105 } as const;

test('the size loses the chosen share of the balance at the stop', () => {
  // 1 % of 10,000 is 100, and 100 over a distance of 5 gives 20 units. The answer of 25 covers
  // this stop; the estimate alone would cap the leverage at 13.
  expect(sizedEntry(LONG, TERMS, { most: 25, way: 0.05 })).toMatchObject({
    qty: 20,
    riskUsd: 100,
    notional: 2100,
    margin: 105,
    draft: { pair: 'SOLUSDT', type: 'limit', qty: '20.000000', price: '105.00', sl_price: '100.00', leverage: 20 },
  });
});

test('the leverage stays below what the pair allows, and below what is safe for the stop', () => {
  expect(sizedEntry(LONG, { ...TERMS, mostLeverage: 10 })).toMatchObject({ leverage: 10, leverageCap: 10 });
  const capped = sizedEntry(LONG, TERMS, { most: 7, way: 0.05 });
  expect(capped).toMatchObject({ leverage: 7, leverageCap: 7, margin: 300, draft: { leverage: 7 } });
});

const AVAX: WaitingEntry = { pair: 'AVAXUSDT', direction: 'long', entry: 29, stop: 27, farthest: 29 };
const WAY = 2 / 29;

// The estimate is 0.8 / (2/29 + 0.01), rounded down to 10. At 29.1 the way grows to 0.072, still
// within 1.1 times the answered one, so 11 holds. From 30 it is 0.1, which gives 7. The very far
// stop would round down to 0, so 1 is the floor.
test.each<[string, number, Partial<WaitingEntry>, SafeLeverage | null]>([
  ['no answer yet', 10, {}, null],
  ['an answer for this stop', 11, {}, { most: 11, way: WAY }],
  ['a market that has moved a little since', 11, { entry: 29.1, farthest: 29.1 }, { most: 11, way: WAY }],
  ['an answer for a nearer stop', 10, {}, { most: 40, way: WAY / 2 }],
  ['an entry that may be farther away', 7, { farthest: 30 }, { most: 11, way: WAY }],
  ['a stop very far away', 1, { stop: 1 }, null],
])('an estimate limits the leverage until the service has answered for such a stop: %s', (_, cap, changed, told) => {
  expect(sizedEntry({ ...AVAX, ...changed }, { ...TERMS, leverage: 50 }, told).leverage).toBe(cap);
});

// The way is 0.1, so 9 × 0.11 = 0.99 stays below 1 and 10 × 0.11 = 1.1 doesn't.
test('bought at 30 with a stop at 27, a position is liquidated first at 10×, but not at 9×', () => {
  const way = wayToStop(30, 27);
  expect([9, 10].map((leverage) => isLiquidatedFirst(way, leverage))).toEqual([false, true]);
});

// A stop at -1 still has a distance, so only the check for a positive stop refuses it.
test.each([
  ['no balance', LONG, { ...TERMS, balance: null }],
  ['no way to the stop', { ...LONG, stop: 105 }, TERMS],
  ['a stop below zero', { ...LONG, stop: -1 }, TERMS],
  ['nothing typed', null, TERMS],
])('no preview is requested with %s', (_, entry, terms) => {
  expect(sizedEntry(entry, terms).draft).toBeNull();
});
