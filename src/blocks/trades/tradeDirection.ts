import type { JournalTrade } from '#records/journal';
import type { Direction } from '#records/units';

/** Older trades name their side in the words of positions. */
export const tradeDirection = ({ side }: Pick<JournalTrade, 'side'>): Direction =>
  ['BUY', 'LONG'].includes(side) ? 'long' : 'short';
