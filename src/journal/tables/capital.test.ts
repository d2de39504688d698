/*
 * Checks how capital rows are grouped by exchange, summed into main, bot and overall totals, and
 * written as text. The total functions take the output of `exchangeCapital`, so their tests group
 * the rows first.
 */
import { expect, test } from 'vitest';
import type { CapitalRow } from '#records/journal';
import { capitalAmount, capitalResult, capitalReturn, resultInSight } from './capitalTexts';
import { botPart, slotTotal, wholeTotal } from './capitalTotals';
import { botEquity, exchangeCapital } from './exchangeCapital';

const main: CapitalRow = { exchange: 'bybit', modal: 1000, equity_now: 1100, real_pnl: 100, net_deposit: 50 };
/**
 * Written in capitals to show that ids are lowercased for grouping: this row and the main one end
 * up in a single entry.
 */
const bots: CapitalRow = { exchange: 'BYBIT', slot: 'bot', modal: 500, equity_now: 480, real_pnl: -20, net_deposit: 0 };

test('accounts are grouped by exchange, largest capital first', () => {
  const small: CapitalRow = { exchange: 'okx', modal: 9, equity_now: 9 };
  const accounts = exchangeCapital([bots, small, main], {
    'binance:grid': 100,
    'Binance:dca': '200',
    bybit: 7,
    htx: 0,
  });
  // The main capital decides the order: 1000, then 9, then 0 for binance, which has no main
  // account. Its two keys are joined to 100 + 200 = 300, and htx is dropped because its balance is
  // not above 0.
  expect(accounts.map(({ exchange }) => exchange)).toEqual(['bybit', 'okx', 'binance']);
  // The tracked equity (480) counts, not the balance that bots report (7).
  expect(accounts.map(botEquity)).toEqual([480, null, 300]);
});

test('main and bot accounts are summed, but only their equity when one is incomplete', () => {
  const both = exchangeCapital([main, bots]);
  expect(slotTotal(both, 'manual')).toMatchObject({ modal: 1000, equity_now: 1100, roi_pct: 10 });
  expect(botPart(both)).toMatchObject({ modal: 500, equity_now: 480, real_pnl: -20, roi_pct: -4 });
  const withOkx = exchangeCapital([main, bots], { okx: 300 });
  // There are two exchanges but only one tracked bot account, so capital and result stay out and
  // only the equity is left: 480 + 300 = 780.
  expect(slotTotal(withOkx, 'bot')).toEqual({ equity_now: 780 });
});

// The result is a fifth of the capital, hence 20 percent. A capital of 4 is below the minimum of 5
// that `slotTotal` sets for a return.
test.each([
  [4, null],
  [5, 20],
])('a capital of %i dollars has a return of %o percent', (modal, roi) => {
  const accounts = exchangeCapital([{ exchange: 'okx', modal, real_pnl: modal / 5 }]);
  expect(slotTotal(accounts, 'manual').roi_pct).toBe(roi);
});

test('the total is the one that the service reports, and a missing equity is summed', () => {
  const accounts = exchangeCapital([main, bots]);
  const joinedAgain = exchangeCapital([main, { ...bots, equity_now: 0 }]);
  for (const each of [accounts, joinedAgain])
    expect(wholeTotal(each, { modal: 1 }, { modal: 2, equity_now: 3 })).toEqual({ modal: 2, equity_now: 3 });
  // The bots hold 480, so the main total can't stand for all accounts. Only the equity is given,
  // as 1100 + 480.
  expect(wholeTotal(accounts, { equity_now: 1100 }, undefined)).toEqual({ equity_now: 1580 });
  expect(wholeTotal(exchangeCapital([main]), undefined, undefined)).toBeNull();
});

// Amounts below 0.005 in size read as zero and lose their sign; -0.006 is past that limit and is
// rounded to a cent.
test.each([
  [0.004, '$0.00', 0],
  [-0.006, '-$0.01', -0.006],
  [1234.5, '+$1234.50', 1234.5],
  [null, '-', null],
])('a result of %o reads %s', (result, text, inSight) => {
  expect([capitalResult(result), resultInSight(result)]).toEqual([text, inSight]);
});

test('capital and returns have no thousands separators', () => {
  expect([capitalAmount(17940.95), capitalAmount(undefined), capitalReturn(-0.69)]).toEqual([
    '$17940.95',
    '-',
    '-0.69%',
  ]);
});
