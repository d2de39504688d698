/*
 * Lets the ready-made trader live through their whole past once, while the module loads, and then
 * checks what is left. Both tests share that account and its prices and only read from them. The
 * first looks at what is open at the end, the second at the trades that were closed on the way.
 */
import { expect, test } from 'vitest';
import { pairNamed } from '#service/prices/pairs';
import { upnlHistory } from '#service/world/reports/equityReport';
import { PAST_DAYS, tradeUntilNow } from './startingPast';
import { testAccount } from './testAccount';

const DAYS = PAST_DAYS.trader ?? 0;
const { account, prices } = testAccount({ pastSeconds: DAYS * 24 * 3600 });
tradeUntilNow(account, prices, DAYS);

test('the trader holds positions that the market allows', () => {
  const positions = account.positions({});
  expect(positions.filter(({ orphan }) => orphan)).toMatchObject([{ sl_price: null, tp_price: null, tps: [] }]);
  const planned = positions.filter(({ orphan }) => !orphan);
  // BTC, ETH and AVAX: SUI and NEAR are bought at the market too, but closed again later.
  expect(planned).toHaveLength(3);
  for (const each of planned) {
    const held = pairNamed(each.pair);
    const time = Date.parse(each.created_at) / 1000;
    const since = prices.between(held, time, prices.now());
    // Sorting makes the check fit both directions: a short with its stop at 110 and its target at
    // 90 gives [90, 110].
    const [below, above] = [each.sl_price, each.tp_price].map(Number).sort((a, b) => a - b);
    expect(Number(each.entry_price)).toBe(prices.priceOf(held, time));
    expect(Number(each.mark_price)).toBe(prices.ticker(held).mark_price);
    expect(since.low).toBeGreaterThan(below ?? 0);
    expect(since.high).toBeLessThan(above ?? 0);
  }
  const profit = positions.reduce((sum, { upnl_usd }) => sum + Number(upnl_usd), 0);
  expect(upnlHistory(account).points.at(-1)?.v).toBeCloseTo(profit, 1);
  expect(account.positions({ source: 'AUTO' })).toMatchObject([{ direction: 'short' }]);
  expect(account.positions({ exchange: 'okx' })).toEqual([]);
  // SOL, BNB and LINK wait as limits, LINK because its refusal isn't final.
  expect(
    account
      .orders({ status: 'pending' }, 10)
      .data.map(({ type }) => type)
      .sort(),
  ).toEqual(['limit', 'limit', 'limit', 'trigger']);
  expect(account.givenUpLimits(48)).toMatchObject([{ pasang_gagal_sebab: 'saldo' }]);
});

test('the trader has months of wins and losses behind them', () => {
  const trades = account.book.trades();
  const wins = trades.filter(({ pnl }) => pnl.gt(0)).length / trades.length;
  expect(trades.length).toBeGreaterThan(120);
  expect(wins).toBeGreaterThan(0.35);
  expect(wins).toBeLessThan(0.7);
});
