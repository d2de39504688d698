import { derive, type LiveValue } from '#core/query/liveValue';
import { tradingAccess } from './tradingAccess';

/** What is asked of the exchange waits for this. */
export const isTradingReady: LiveValue<boolean> = derive([tradingAccess], () => tradingAccess.read() === 'ready');
