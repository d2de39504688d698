import type { Direction } from '#records/units';

/** Lines that a button can place on the chart. `limit` is the entry. */
export type PracticeLine = 'limit' | 'sl' | 'tp';

/** Distance of a new line from its base price, in percent. */
export const DEFAULT_LINE_DISTANCES: Readonly<Record<PracticeLine, number>> = { sl: 1, tp: 2, limit: 0.25 };

/** A take profit is on the winning side of the price, the other lines on the losing side. Null without a price. */
export function linePriceFromPct(line: PracticeLine, side: Direction, price: number, pct: number): number | null {
  if (!(price > 0 && pct > 0)) return null;
  const isAbove = (side === 'long') === (line === 'tp');
  return price * (1 + (isAbove ? pct : -pct) / 100);
}
