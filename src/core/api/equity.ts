/*
 * Binds the endpoints for equity and profit figures to `callService`. Three of them need no more
 * than the token; the history also takes a period, and sends the time zone and the adjustment for
 * flows just together with a date.
 */
import type { DayText } from '#records/units';
import { callService, type Token } from './callService';

export const getEquitySummary = (token: Token) => callService('GET /profile/equity-summary', { token });
export const getUpnlHistory = (token: Token) => callService('GET /profile/upnl-history', { token });
export const getPnlToday = (token: Token) => callService('GET /pnl/today', { token });

/** Without a date the period ends now, and neither `tzOffset` nor `adjustFlow` matters. */
export const getEquityHistory = (token: Token, period: string, date?: DayText, tzOffset = 0, adjustFlow = false) =>
  callService('GET /profile/equity-history', {
    token,
    query: date ? { period, date, tz_offset_min: tzOffset, ...(adjustFlow ? { adjust_flow: true } : {}) } : { period },
  });
