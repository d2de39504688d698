import type { DcaBot } from './DcaBot';

/**
 * Leverage that the open deal was opened with. The bot's own setting may have been changed since, for the next deal.
 */
export const dealLeverage = ({ leverageActive, leverage }: Pick<DcaBot, 'leverageActive' | 'leverage'>): number =>
  Math.max(1, leverageActive || leverage || 1);
