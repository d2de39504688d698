import { formatDecimals } from '#core/format/decimals';
import type { TradeDesk } from './useTradeDesk';

/** What is ordered and what it may lose: "0.3620 BTC · $123.62 risk". */
export function sizeText({ order, pair }: Pick<TradeDesk, 'order' | 'pair'>): string {
  const { roundedQty: qty, riskUsd } = order;
  const amount = qty > 0 ? qty.toFixed(qty < 1 ? 4 : 3) : order.qty;
  return `${amount} ${pair.base} · $${riskUsd === null ? '—' : formatDecimals(riskUsd)} risk`;
}
