/*
 * Works out the results of an account from its list of closed trades and its start balance,
 * without changing the account. The balances are rebuilt from each trade's pnl, so the opening fee
 * of a position that is still open doesn't show in them yet. A partial close counts as a trade of
 * its own.
 */
import type { Fraction } from '#records/units';
import type { PracticeAccount } from './practiceAccount';

export interface PracticeStats {
  readonly count: number;
  readonly wins: number;
  readonly losses: number;
  readonly winrate: Fraction;
  readonly pnlTotal: number;
  readonly feeTotal: number;
  readonly averageWin: number;
  /** Average loss, 0 or negative. */
  readonly averageLoss: number;
  /** Total profit divided by total loss; null without a loss. */
  readonly profitFactor: number | null;
  /** Largest drop of the balance below an earlier peak. */
  readonly maxDrawdown: number;
}

/** The start balance, then the balance after each trade. */
export function equityCurve({ config, trades }: PracticeAccount): number[] {
  const balances = [config.saldoAwal];
  let balance = config.saldoAwal;
  for (const { pnl } of trades) {
    balance += pnl;
    balances.push(balance);
  }
  return balances;
}

/**
 * Measures an amount, not a percentage. Balances of 100, 120, 90, 130 and 110 fall by 30 from the
 * peak of 120 and by 20 from 130, so the result is 30.
 */
function deepestFall(balances: readonly number[]): number {
  let peak = Number.NEGATIVE_INFINITY;
  let deepest = 0;
  for (const balance of balances) {
    peak = Math.max(peak, balance);
    deepest = Math.max(deepest, peak - balance);
  }
  return deepest;
}

const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);
const average = (values: readonly number[]) => (values.length ? sum(values) / values.length : 0);

export function practiceStats(account: PracticeAccount): PracticeStats {
  const results = account.trades.map(({ pnl }) => pnl);
  const wins = results.filter((pnl) => pnl > 0);
  // A trade with a pnl of exactly 0 is neither a win nor a loss but still counts: 30, 0 and -10
  // give a winrate of 1/3 and a profit factor of 3.
  const losses = results.filter((pnl) => pnl < 0);
  return {
    count: results.length,
    wins: wins.length,
    losses: losses.length,
    winrate: results.length ? wins.length / results.length : 0,
    pnlTotal: sum(results),
    feeTotal: sum(account.trades.map(({ fee }) => fee)),
    averageWin: average(wins),
    averageLoss: average(losses),
    profitFactor: losses.length ? sum(wins) / -sum(losses) : null,
    maxDrawdown: deepestFall(equityCurve(account)),
  };
}
