import { coinAmount } from '#core/format/coinAmount';
import { formatUsd } from '#core/format/usd';
import type { PlannedOrder } from '#engines/orders/plannedOrder';

/** Size and risk of an order: "0.3620 BTC" and "$123.62 risk". Empty while it has no size. */
export const sizeTexts = (
  base: string,
  { roundedQty, riskUsd }: Pick<PlannedOrder, 'roundedQty' | 'riskUsd'>,
): readonly string[] =>
  roundedQty > 0 ? [coinAmount(roundedQty, base), `${riskUsd === null ? '$—' : formatUsd(riskUsd)} risk`] : [];
