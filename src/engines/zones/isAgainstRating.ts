/*
 * Compares a zone's direction, in any letter case, with the technical rating; an unknown
 * direction, a neutral rating or a missing one is no contradiction.
 */
import type { TechnicalRating } from '#records/market';

export type RatingSide = TechnicalRating['side'];

const BIASES: ReadonlyMap<string, RatingSide> = new Map([
  ['BUY', 'bullish'],
  ['LONG', 'bullish'],
  ['SELL', 'bearish'],
  ['SHORT', 'bearish'],
]);

/** Whether a zone's direction contradicts the technical rating. */
export function isAgainstRating(direction: string, side: RatingSide | null): boolean {
  const bias = BIASES.get(direction.toUpperCase());
  return bias !== undefined && side !== null && side !== 'neutral' && side !== bias;
}
