import { formatUsd } from '#core/format/usd';
import { coinAmount } from './coinAmount';

/** Size and risk of an order: "0.3620 BTC" and "$123.62 risk". Empty while it has no size. */
export const sizeTexts = (base: string, qty: number, riskUsd: number | null): readonly string[] =>
  qty > 0 ? [coinAmount(qty, base), `${riskUsd === null ? '$—' : formatUsd(riskUsd)} risk`] : [];
