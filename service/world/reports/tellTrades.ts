import BigNumber from 'bignumber.js';
import { type ClosedTrade, sumOf } from '#service/world/exchange/ClosedTrade';

/** Rounds to whole cents. Half a cent is rounded up, also below zero. */
export const cents = (amount: BigNumber): number => amount.dp(2, BigNumber.ROUND_HALF_CEIL).toNumber() + 0;

export const isWin = ({ pnl }: ClosedTrade): boolean => pnl.gt(0);
export const isLoss = ({ pnl }: ClosedTrade): boolean => pnl.lt(0);
export const earned = (trades: readonly ClosedTrade[]): BigNumber => sumOf(trades.map(({ pnl }) => pnl));

/**
 * Groups trades by keys, in the order in which these appear, and calls `tell` for each group. A trade can be in
 * several.
 */
export function tellBy<Told>(
  trades: readonly ClosedTrade[],
  keysOf: (trade: ClosedTrade) => string | readonly string[],
  tell: (lot: readonly ClosedTrade[]) => Told,
): { readonly [key: string]: Told } {
  const lots = new Map<string, ClosedTrade[]>();
  for (const trade of trades) {
    for (const key of [keysOf(trade)].flat()) {
      const lot = lots.get(key);
      if (lot) lot.push(trade);
      else lots.set(key, [trade]);
    }
  }
  return Object.fromEntries([...lots].map(([key, lot]) => [key, tell(lot)]));
}
