/*
 * Checks the order of the rows, the dropping of empty balances, and when a slot is named.
 */
import { expect, test } from 'vitest';
import { balanceRows } from './balanceRows';

test('an account is named if its exchange has several, even if the others are empty', () => {
  expect(balanceRows({ okx: { manual: '5' }, bybit: { bot: '120.5', manual: '0' }, binance: {} })).toEqual([
    { exchange: 'bybit', slot: 'bot', amount: 120.5 },
    { exchange: 'okx', slot: null, amount: 5 },
  ]);
});
