import type { Direction } from '#records/units';

/** Whether a limit order would be filled at once, because the market has already passed its price. */
export const isFilledAtOnce = (direction: Direction, limit: number, market: number | null): boolean =>
  market !== null && market > 0 && (direction === 'long' ? limit > market : limit < market);
