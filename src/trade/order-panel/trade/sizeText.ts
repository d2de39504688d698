import { coinAmount } from '#trade/order-panel/sizing/coinAmount';
import { riskText } from '#trade/order-panel/sizing/riskText';
import type { TradeDesk } from './useTradeDesk';

/** What is ordered and what it may lose: "0.3620 BTC · $123.62 risk". */
export function sizeText({ order, pair }: Pick<TradeDesk, 'order' | 'pair'>): string {
  const { roundedQty: qty, riskUsd } = order;
  const amount = qty > 0 ? coinAmount(qty, pair.base) : `${order.qty} ${pair.base}`;
  return `${amount} · ${riskText(riskUsd)}`;
}
