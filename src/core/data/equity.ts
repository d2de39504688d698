import { getEquityHistory, getEquitySummary, getPnlToday, getUpnlHistory } from '#core/api/equity';
import { defineQuery } from '#core/query/defineQuery';
import type { DayText } from '#records/units';
import { isTradingReady } from './isTradingReady';
import { realtimePoll } from './realtimePoll';

export const pnlTodayQuery = () =>
  defineQuery({ key: ['pnl', 'today'], fetch: getPnlToday, gate: isTradingReady, poll: realtimePoll });

export const equitySummaryQuery = () =>
  defineQuery({
    key: ['profile', 'equity-summary'],
    fetch: getEquitySummary,
    gate: isTradingReady,
    staleTime: 3_000,
    poll: 5_000,
    refetchOnWindowFocus: true,
  });

export const equityHistoryQuery = (period: string, date: DayText, tzOffset: number) =>
  defineQuery({
    key: ['profile', 'equity-history', period, date, tzOffset],
    fetch: (token) => getEquityHistory(token, period, date, tzOffset),
    staleTime: 30_000,
    poll: 60_000,
  });

export const upnlHistoryQuery = () =>
  defineQuery({ key: ['profile', 'upnl-history'], fetch: getUpnlHistory, staleTime: 60_000, poll: 120_000 });
