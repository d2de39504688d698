import { derive, type LiveValue } from '#core/query/liveValue';
import { tradingAccess } from './tradingAccess';

/** Gate for queries that need an exchange to trade on. */
export const isTradingReady: LiveValue<boolean> = derive([tradingAccess], () => tradingAccess.read() === 'ready');
