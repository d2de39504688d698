/** Quantity that loses `risk` when the price moves from entry to stop. */
export function qtyForRisk(entry: number, stop: number, risk: number): number {
  const distance = Math.abs(entry - stop);
  return distance > 0 && risk > 0 ? risk / distance : 0;
}

/**
 * Order quantity for an amount at risk, which needs a stop, or for an amount to invest. 0 if it can't be calculated.
 */
export function practiceQty(
  mode: 'risiko' | 'nominal',
  nominal: number,
  risk: number,
  price: number,
  stop: number | null,
): number {
  if (!(price > 0)) return 0;
  if (mode === 'risiko') return stop !== null && stop > 0 ? qtyForRisk(price, stop, risk) : 0;
  return nominal > 0 ? nominal / price : 0;
}
