import { expect, test } from 'vitest';
import { type SizingTerms, sizedEntry } from './sizedEntry';

const TERMS: SizingTerms = { exchange: 'bybit', balance: 10_000, risk: 0.01, leverage: 20, mostLeverage: 50 };
const LONG = { pair: 'SOLUSDT', direction: 'long', entry: 105, stop: 100 } as const;

test('the size loses the chosen share of the balance at the stop', () => {
  expect(sizedEntry(LONG, TERMS)).toMatchObject({
    qty: 20,
    riskUsd: 100,
    notional: 2100,
    margin: 105,
    draft: { pair: 'SOLUSDT', type: 'limit', qty: '20.000000', price: '105.00', sl_price: '100.00', leverage: 20 },
  });
});

test('the leverage stays below what the pair allows, and below what is safe where that counts', () => {
  expect(sizedEntry(LONG, { ...TERMS, mostLeverage: 10 })).toMatchObject({ leverage: 10, leverageCap: 10 });
  const capped = sizedEntry(LONG, TERMS, { safe_max_leverage: 7 });
  expect(capped).toMatchObject({ leverage: 7, leverageCap: 7, margin: 300, draft: { leverage: 7 } });
});

test.each([
  ['no balance', LONG, { ...TERMS, balance: null }],
  ['no way to the stop', { ...LONG, stop: 105 }, TERMS],
  ['a stop below zero', { ...LONG, stop: -1 }, TERMS],
  ['nothing typed', null, TERMS],
])('with %s the service is asked nothing', (_, entry, terms) => {
  expect(sizedEntry(entry, terms).draft).toBeNull();
});
