/*
 * Describes how today's PnL, the equity summary and the equity and open PnL histories are fetched
 * and kept current. The first two wait for `isTradingReady`; the histories name no gate of their
 * own. `checkTerms` reads the summary again before an order goes out.
 */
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

/**
 * Both times depend on `date`: without one the answer is polled every 15 seconds, with one every
 * 60.
 */
export const equityHistoryQuery = (period = '24h', date?: DayText, tzOffset?: number, adjustFlow = false) =>
  defineQuery({
    key: ['profile', 'equity-history', period, date, tzOffset, adjustFlow ? 'flow' : null],
    fetch: (token) => getEquityHistory(token, period, date, tzOffset, adjustFlow),
    staleTime: date ? 30_000 : 8_000,
    poll: date ? 60_000 : 15_000,
  });

export const upnlHistoryQuery = () =>
  defineQuery({ key: ['profile', 'upnl-history'], fetch: getUpnlHistory, staleTime: 60_000, poll: 120_000 });
