import type { Direction } from '#records/units';

/** The lines that a button places on the chart; `limit` is the entry. */
export type PracticeLine = 'limit' | 'sl' | 'tp';

/** How far from its base price a new line lies, in percent. */
export const DEFAULT_LINE_DISTANCES: Readonly<Record<PracticeLine, number>> = { sl: 1, tp: 2, limit: 0.25 };

/** A take profit lies where the position wins, the others where it loses. None without a price. */
export function linePriceFromPct(line: PracticeLine, side: Direction, price: number, pct: number): number | null {
  if (!(price > 0 && pct > 0)) return null;
  const isAbove = (side === 'long') === (line === 'tp');
  return price * (1 + (isAbove ? pct : -pct) / 100);
}
