/*
 * Builds the result as plain text, with a plus for zero and gains.
 */
import { formatDecimals } from '#core/format/decimals';
import type { LiveResult } from './liveResult';

const signed = (amount: number) => (amount >= 0 ? '+' : '') + formatDecimals(amount);

/** "+12.50 USDT (+3.10%)" */
export function resultText({ usd, percent }: LiveResult): string {
  // Without an amount the percentage is dropped too.
  if (usd === null) return '—';
  return `${signed(usd)} USDT${percent === null ? '' : ` (${signed(percent)}%)`}`;
}
