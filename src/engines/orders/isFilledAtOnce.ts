import type { Direction } from '#records/units';

/** Whether a limit order would not wait, because the market has passed its price already. */
export const isFilledAtOnce = (direction: Direction, limit: number, market: number | null): boolean =>
  market !== null && market > 0 && (direction === 'long' ? limit > market : limit < market);
