/*
 * Checks the figures computed from dated trades and a report of bot closings: key figures, groups
 * by day, month, reason, tag and playbook, breakdowns and results by hour. Trades are variations
 * of one sample passed through `datedLog`, because the groups by time rely on its dates. The same
 * report is reused throughout, so a test for manual trades can pass it and show that it is left
 * out. Several cases pin down whether counts made by the service or the list of closings is used.
 */
import { expect, test } from 'vitest';
import type { JournalBotsReport, JournalSummary, JournalTrade } from '#records/journal';
import { sampleTrade } from '#records/sampleTrade';
import { aggregateByDayMonthReason } from './aggregateByDayMonthReason';
import { aggregateByTagAndPlaybook } from './aggregateByTagAndPlaybook';
import { aggregatePnlBreakdown } from './aggregatePnlBreakdown';
import { computeJournalKpis } from './computeJournalKpis';
import { datedLog } from './datedLog';
import { botPnlByHour, mergeHourMaps, pnlByHourFromEntries } from './hourMaps';

/**
 * A trade that overrides nothing closes on 2 March at 09:15 with a profit of 50, which the sums
 * expected below build on.
 */
const log = (...trades: readonly Partial<JournalTrade>[]) =>
  datedLog(
    trades.map((trade) => ({ ...sampleTrade, time: '03-02 09:15', ...trade })),
    'monthly',
    '2026-03-01',
  );

const summary: JournalSummary = { account: 'all', pnl_usd: 50, pnl_pct: 2, wins: 3, losses: 0, trades_total: 3 };

/** Half past midnight on 3 March in Jakarta, the user's time zone, and still 2 March in UTC. */
const night = Date.UTC(2026, 2, 2, 17, 30) / 1000;
const unit = { ts: night, type: 'cycle_close', reason: 'partial_sl', pnl: -5 };
/**
 * The figures differ on purpose between the levels: the items hold three closings with a best of
 * 25, while the totals tell of four and a best of 15. An expected value thus shows where it was
 * read.
 */
const report: JournalBotsReport = {
  bots: [
    {
      bot_id: 'b1',
      kind: 'dca',
      pair: 'BTCUSDT',
      exchange: 'bybit',
      status: 'running',
      deleted: false,
      direction: 'long',
      created_at: night,
      lifetime_pnl: null,
      window: { count: 4, wins: 3, losses: 1, pnl: 20, buy_fills: 0 },
      items: [unit, { ...unit, pnl: 25, type: 'grid_close' }, { ...unit, pnl: 0, reason: 'unheard_of' }],
    },
  ],
  totals: {
    pnl: 20,
    wins: 3,
    losses: 1,
    gross_win: 25,
    gross_loss: 5,
    best_unit: 15,
    worst_unit: -5,
    grid_count: 0,
    dca_count: 4,
    grid_pnl: 0,
    dca_pnl: 20,
  },
  approx: false,
};

test('figures of automatic trading include bots when the service has a summary of all trades only', () => {
  const entries = log(
    { pnl: 10, duration_min: 45 },
    { pnl: -5, outcome: 'loss', rr: null },
    { outcome: 'open', pnl: 0, duration_min: 0 },
  );
  // Trades and bot totals are added first: 10 − 5 + 20 = 25, with 4 wins and 2 losses. Rates then
  // follow from these sums: 4 / 6 is 66.67%, 35 / 10 is 3.5, and 25 / 6 is 4.17. The open trade is
  // among the 7 trades but not among the 6 decided ones. The summary's 50 stands for 2%, so 25
  // stands for 1%.
  expect(computeJournalKpis(summary, entries, report, 'bot')).toEqual({
    pnl: 25,
    pnlPct: 1,
    wins: 4,
    losses: 2,
    tradesTotal: 7,
    winRate: 66.67,
    best: 15,
    worst: -5,
    avgRR: 2,
    profitFactor: 3.5,
    grossWin: 35,
    grossLoss: 10,
    expectancy: 4.17,
    avgWin: 8.75,
    avgLoss: -5,
    holdTimeMin: 37.5,
  });
  // A summary that already belongs to the bot account is taken as it is, without adding trades or
  // bots again.
  expect(computeJournalKpis({ ...summary, account: 'bot' }, entries, report, 'bot')).toMatchObject({
    pnl: 50,
    wins: 3,
  });
  expect(computeJournalKpis({ ...summary, pct_tracked_from: '2026-03-01' }, entries, report, 'bot').pnlPct).toBeNull();
});

test('the average loss and the expectancy of the same losses are equal', () => {
  const { avgLoss, expectancy } = computeJournalKpis(
    summary,
    log({ pnl: -200 }, { pnl: -243.21 }),
    undefined,
    'manual',
  );
  // The mean is −221.605, and half a cent is rounded up, to −221.60. Rounding the size of the loss
  // before adding the sign would give −221.61 and make the two differ.
  expect([avgLoss, expectancy]).toEqual([-221.6, -221.6]);
});

test('open trades count as trades, but have no result', () => {
  const kpis = computeJournalKpis(summary, log({ outcome: 'open', pnl: 0 }), undefined, 'manual');
  // With no decided trade the rate, the best result and the expectancy are null, since 0 would
  // read as a real figure.
  expect(kpis).toMatchObject({ pnl: 0, tradesTotal: 1, wins: 0, winRate: null, best: null, expectancy: null });
});

test('gains and losses that cancel out are not shown as a loss', () => {
  const entries = log({ pnl: 0.1 }, { pnl: 0.2 }, { pnl: -0.3 });
  // In floating point, 0.1 + 0.2 − 0.3 is not exactly 0. `toBe` would also reject −0.
  expect(computeJournalKpis(summary, entries, undefined, 'manual').pnl).toBe(0);
  expect(aggregateByDayMonthReason(entries, report, 'manual').byDay).toEqual({
    '2026-03-02': { pnl: 0, trades: 3, wins: 2, losses: 1 },
  });
});

test('fractions of cents add up over a month, even if each day rounds to zero', () => {
  const entries = log(...['03-02', '03-03', '03-04'].map((day) => ({ time: `${day} 10:00`, pnl: 0.004 })));
  const { byDay, byMonth } = aggregateByDayMonthReason(entries, undefined, 'manual');
  // Each day's 0.004 rounds to 0, but the month is 0.012 and rounds to 0.01. Months must therefore
  // be summed from unrounded days.
  expect([byDay['2026-03-03']?.pnl, byMonth[3]?.pnl]).toEqual([0, 0.01]);
});

test('bot closings are counted by day and reason unless the service has counted them', () => {
  const entries = log({ close_reason: 'GRID_CLOSE' }, { time: '' });
  const closed = aggregateByDayMonthReason(entries, report, 'bot');
  // The trade without a time is in no day or month, yet its reason still counts as TP_HIT.
  // GRID_CLOSE is 2 because a closing of type `grid_close` joins the trade, whatever its own
  // reason says. An unknown bot reason falls under BOT_STOP. The closings belong to 3 March, the
  // day on the user's clock.
  expect(closed).toEqual({
    byDay: {
      '2026-03-02': { pnl: 50, trades: 1, wins: 1, losses: 0 },
      '2026-03-03': { pnl: 20, trades: 3, wins: 1, losses: 1 },
    },
    byMonth: { 3: { pnl: 70, trades: 4, wins: 2, losses: 1 } },
    byCloseReason: { GRID_CLOSE: 2, TP_HIT: 1, BOT_SL: 1, BOT_STOP: 1 },
  });
  const counted = {
    units_by_day: { '2026-03-02': { pnl: 7, count: 9, wins: 8, losses: 1 } },
    units_by_reason: { BOT_TP: 9 },
  };
  // Counts by the service replace the list of closings instead of adding to it: 50 + 7 = 57, 1 + 9
  // = 10 trades, and GRID_CLOSE drops to the one trade.
  expect(aggregateByDayMonthReason(entries, { ...report, ...counted }, 'bot')).toEqual({
    byDay: { '2026-03-02': { pnl: 57, trades: 10, wins: 9, losses: 1 } },
    byMonth: { 3: { pnl: 57, trades: 10, wins: 9, losses: 1 } },
    byCloseReason: { GRID_CLOSE: 1, TP_HIT: 1, BOT_TP: 9 },
  });
});

test('tags may be any word, even names of object properties, and playbooks keep their targets', () => {
  const entries = log(
    { custom_tags: ['constructor', '__proto__'], playbook_id: 'p1', r_multiple: 2 },
    { custom_tags: ['constructor'], playbook_id: 'p1', r_multiple: null, pnl: -20, time: '01-02 10:00' },
    { custom_tags: ['constructor'], playbook_id: 'gone', outcome: 'open' },
  );
  const playbook = { id: 'p1', name: 'Retest', thesis: '', criteria: [], target_r: 3, target_win_rate: null } as const;
  const { byTag, byPlaybook } = aggregateByTagAndPlaybook(entries, [{ ...playbook, status: 'active' }]);
  // The open trade adds nothing, so the sum is 50 − 20 = 30. Months are in ascending order
  // although the trade of March comes first in the log.
  const both = { pnl_usd: 30, count: 2, wins: 1, losses: 1, months: [1, 3] };
  // Entries are compared because `__proto__` in an object literal would set the prototype instead
  // of a key.
  expect(Object.entries(byTag)).toEqual([
    ['constructor', both],
    ['__proto__', { pnl_usd: 50, count: 1, wins: 1, losses: 0, months: [3] }],
  ]);
  // The unknown `r_multiple` is left out of the mean, which stays 2 instead of falling to 1.
  expect(byPlaybook).toEqual({ p1: { ...both, name: 'Retest', target_r: 3, avg_r: 2 } });
});

test('a breakdown lists bots beside trades, and groups all trades without a setup', () => {
  const entries = log({ setup: '' }, { setup: null, source: 'AUTO', entry_method: null }, { setup: 'FVG' });
  // An empty setup and a null one share NO_SETUP, 50 each. The trade without an entry method is
  // missing from `byEntryMethod`, so that group adds up to 50 less than the others.
  expect(aggregatePnlBreakdown(summary, entries, report, 'bot')).toEqual({
    bySource: { MANUAL: 100, AUTO: 50, DCA: 20 },
    byEntryMethod: { manual: 100, dca: 20 },
    bySetup: { NO_SETUP: 100, FVG: 50, DCA_LADDER: 20 },
  });
});

test('hours have no leading zero, and bot results can be limited to one day', () => {
  const own = pnlByHourFromEntries(log({ pnl: 5 }, { pnl: -2, time: '03-02 9:40' }, { outcome: 'open' }));
  expect(own).toEqual({ 9: 3 });
  // `units_by_hour` covers the whole period, so a single day has to be summed from the closings
  // themselves.
  expect(botPnlByHour({ ...report, units_by_hour: { 1: 1 } }, '2026-03-03')).toEqual({ 0: 20 });
  expect(botPnlByHour({ ...report, units_by_hour: { 1: 1 } })).toEqual({ 1: 1 });
  expect(botPnlByHour(report, '2026-03-04')).toEqual({});
  // The list of closings may be cut; `units_compact` is complete.
  const cut = report.bots.map((bot) => ({ ...bot, items: [], units_compact: [[night, 7]] as const }));
  expect(botPnlByHour({ ...report, bots: cut.slice(0, 1) }, '2026-03-03')).toEqual({ 0: 7 });
  expect(mergeHourMaps(own, { 9: 1, 12: 4 })).toEqual({ 9: 4, 12: 4 });
});
