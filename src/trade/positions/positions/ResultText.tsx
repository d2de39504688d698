/*
 * Shows a live result, coloured by the sign of its amount.
 */
import { formatDecimals } from '#core/format/decimals';
import type { LiveResult } from './liveResult';

/**
 * Zero counts as a gain and gets a plus.
 */
const signed = (amount: number) => (amount >= 0 ? '+' : '') + formatDecimals(amount);

/** Profit or loss: "+12.50 USDT (+3.10%)" */
export function ResultText({ of: { usd, percent } }: { readonly of: LiveResult }) {
  // Without an amount, a known percentage isn't shown either.
  if (usd === null) return '—';
  return (
    <span className={usd >= 0 ? 'up' : 'dn'}>
      {`${signed(usd)} USDT${percent === null ? '' : ` (${signed(percent)}%)`}`}
    </span>
  );
}
