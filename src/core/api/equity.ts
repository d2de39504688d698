import type { DayText } from '#records/units';
import { callService, type Token } from './callService';

export const getEquitySummary = (token: Token) => callService('GET /profile/equity-summary', { token });
export const getUpnlHistory = (token: Token) => callService('GET /profile/upnl-history', { token });
export const getPnlToday = (token: Token) => callService('GET /pnl/today', { token });

export const getEquityHistory = (token: Token, period: string, date: DayText, tzOffset: number) =>
  callService('GET /profile/equity-history', {
    token,
    query: { period, date, tz_offset_min: tzOffset, adjust_flow: true },
  });
