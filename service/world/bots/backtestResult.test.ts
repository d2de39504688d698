import { expect, test } from 'vitest';
import { testAccount } from '#service/world/exchange/testAccount';
import { backtest } from './backtest';
import { backtestResult } from './backtestResult';
import { dcaFor } from './testBots';

const DAYS = 30;

test('what a bot that buys every day has earned is a part of all that it holds', async () => {
  const { prices, wallet } = testAccount();
  const plan = { amount: 500, ladder: null, schedule: 'interval', cycles: false, takeProfit: null } as const;
  const result = backtestResult(await backtest(prices, dcaFor(wallet, { plan }), DAYS), DAYS);
  const invested = Number(result.amount_invested);
  expect(invested).toBeGreaterThan(DAYS * 400);
  expect(result.estimated_pnl_pct).toBeCloseTo((Number(result.estimated_pnl_usd) / invested) * 100, 1);
});
