import { isPositive } from '#base/isPositive';
import type { DcaBot } from './DcaBot';

type Held = Pick<DcaBot, 'holdings' | 'investedUsd' | 'buysCount' | 'amountPerBuy' | 'avgEntry'>;

/** Coins in an open deal, calculated if the service doesn't send them; 0 without a deal. */
export function dcaHoldingsQty({ holdings, investedUsd, buysCount, amountPerBuy, avgEntry }: Held): number {
  if (isPositive(holdings)) return holdings;
  const invested = investedUsd ?? buysCount * amountPerBuy;
  return isPositive(invested) && isPositive(avgEntry) ? invested / avgEntry : 0;
}
