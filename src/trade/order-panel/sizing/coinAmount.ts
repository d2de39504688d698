import { quantityDecimals } from '#core/format/quantities';

/** As much of a coin as an order is about: "0.3620 BTC". */
export const coinAmount = (qty: number, base: string): string =>
  `${qty > 0 ? qty.toFixed(quantityDecimals(qty, qty < 1 ? 4 : 3)) : '—'} ${base}`;
