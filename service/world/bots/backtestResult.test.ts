/*
 * Checks the figures of `backtestResult` on real runs of `backtest`, and the drawdown on a course
 * set by hand.
 */
import { expect, test } from 'vitest';
import { testAccount } from '#service/world/exchange/testAccount';
import { backtest } from './backtest';
import { backtestResult } from './backtestResult';
import { dcaFor, gridFor } from './testBots';

const DAYS = 30;

async function buyDaily(amount: number) {
  const { prices, wallet } = testAccount();
  // No take profit closes the lots, so the margins of the daily buys can add up.
  const plan = { amount, ladder: null, schedule: 'interval', cycles: false, takeProfit: null } as const;
  return backtestResult(await backtest(prices, dcaFor(wallet, { plan }), DAYS), DAYS);
}

test('the profit of a bot that buys every day is in percent of all that it has invested', async () => {
  const result = await buyDaily(500);
  const invested = Number(result.amount_invested);
  // The bound is 12,000, below the 15,000 of thirty full buys, which leaves room for rounded
  // quantities and a missing buy.
  expect(invested).toBeGreaterThan(DAYS * 400);
  expect(result.estimated_pnl_pct).toBeCloseTo((Number(result.estimated_pnl_usd) / invested) * 100, 1);
});

test('an amount that was too small while the coin was more expensive buys the least quantity', async () => {
  expect((await buyDaily(60)).total_buys).toBeGreaterThan(DAYS - 2);
});

test('the drawdown is in percent of the capital with all that it had won', async () => {
  const { prices, wallet } = testAccount();
  const run = await backtest(prices, gridFor(wallet, { plan: { capital: 1000 } }), 1);
  // Only the course is replaced; the run still supplies the capital of 1000. The fall from 1500 to
  // 300 is 1200 of 2500, so 48 percent.
  const course = [1500, 300].map((result, time) => ({ time, price: 1, result }));
  expect(backtestResult({ ...run, course }, 1).max_drawdown_pct).toBe(48);
});
