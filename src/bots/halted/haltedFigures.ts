/*
 * Turns the amounts in a halted bot's record into text and passes null on for a gap, so that the
 * caller can choose what to show there.
 */
import { numberOrNull } from '#base/numberOrNull';
import { writeNumber } from '#core/format/writeNumber';
import type { HaltedStrategy } from '#records/botControl';
import type { Numeric } from '#records/units';

/** "-$45.00" or "12.3%"; null if not recorded. */
function lossText(value: Numeric | null, unit: string): string | null {
  const loss = numberOrNull(value);
  if (loss === null) return null;
  // The sign goes before the dollar, so it is written apart from the absolute amount.
  if (unit === 'usd') return `${loss < 0 ? '-' : ''}$${writeNumber(Math.abs(loss), 2)}`;
  // A unit other than 'usd' and 'persen' gives null, even if there is a number.
  return unit === 'persen' ? `${writeNumber(loss, 1)}%` : null;
}

function signed(value: Numeric | null): string | null {
  const amount = numberOrNull(value);
  if (amount === null) return null;
  // Gains get a plus, zero gets no sign: 12.5 gives "+$12.50", -3 gives "-$3.00" and 0 gives
  // "$0.00".
  const sign = amount < 0 ? '-' : '+';
  return `${amount === 0 ? '' : sign}$${writeNumber(Math.abs(amount), 2)}`;
}

/** Figures of a halted bot as text; null for those that were not recorded. */
export function haltedFigures({ nilai, ambang, satuan, pnl_usd, modal_usd }: HaltedStrategy) {
  const capital = numberOrNull(modal_usd);
  return {
    loss: lossText(nilai, satuan),
    limit: lossText(ambang, satuan),
    realized: signed(pnl_usd),
    capital: capital === null ? null : `$${writeNumber(capital, 2)}`,
  };
}
