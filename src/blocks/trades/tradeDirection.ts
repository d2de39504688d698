import type { JournalTrade } from '#records/journal';
import type { Direction } from '#records/units';

/** Older trades have LONG or SHORT as their side. */
export const tradeDirection = ({ side }: Pick<JournalTrade, 'side'>): Direction =>
  ['BUY', 'LONG'].includes(side) ? 'long' : 'short';
