/*
 * Checks that the client's own calculation of journal figures agrees with the service's. For each
 * zone and period it fetches the log, the bots' report and the summary of all accounts, derives
 * the figures of one account from them, and compares these with the summary that the service
 * filters itself. Both sides must be asked with the same period, date and offset, or they would
 * describe different trades.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { tradesOf } from '#journal/figures/accountFilter';
import { aggregateByDayMonthReason } from '#journal/figures/aggregateByDayMonthReason';
import { aggregateByTagAndPlaybook } from '#journal/figures/aggregateByTagAndPlaybook';
import { aggregatePnlBreakdown } from '#journal/figures/aggregatePnlBreakdown';
import { computeJournalKpis } from '#journal/figures/computeJournalKpis';
import { datedLog } from '#journal/figures/datedLog';
import type { JournalPeriod } from '#journal/figures/days';
import { botPnlByHour, mergeHourMaps, pnlByHourFromEntries } from '#journal/figures/hourMaps';
import { tradeEquitySeries } from '#journal/figures/tradeEquitySeries';
import type { JournalBotsReport, JournalSummary, JournalTrade, Playbook } from '#records/journal';
import { testService } from '#service/testService';

const { call, control, tokenOf } = testService();

/** The ready-made trader has traded since October, by hand and with a scanner, and with bots since December. */
const NOW = Date.UTC(2027, 0, 9, 8);

/**
 * Minutes ahead of UTC, so Jakarta is 7 hours ahead and New York 5 behind.
 */
const ZONES = [
  ['Jakarta', 420],
  ['New York', -300],
] as const;
/**
 * The weekly dates lie on either side of New Year. The last date is the day of NOW in both zones:
 * 08:00 UTC is 15:00 in Jakarta and 03:00 in New York.
 */
const PERIODS: readonly (readonly [JournalPeriod, string])[] = [
  ['daily', '2027-01-05'],
  ['weekly', '2026-12-30'],
  ['weekly', '2027-01-02'],
  ['monthly', '2026-12-01'],
  ['yearly', '2027-01-01'],
  ['all-time', '2027-01-09'],
];

beforeEach(() => control({ do: 'reset', at: NOW }));

describe.each(ZONES)('figures that the client calculates in %s equal those of the service', (_zone, offset) => {
  test.each(PERIODS)('%s of %s', async (period, date) => {
    const token = await tokenOf('trader@corvane.test');
    const ask = async (report: string, more = '') =>
      (await call(`GET /journal/${report}?period=${period}&date=${date}&tz_offset_min=${offset}${more}`, { token }))
        .body;
    const log: { readonly entries: readonly JournalTrade[] } = await ask('log');
    const report: JournalBotsReport = await ask('bots');
    const all: JournalSummary = await ask('summary');
    const { playbooks }: { readonly playbooks: readonly Playbook[] } = (await call('GET /journal/playbooks', { token }))
      .body;
    const entries = datedLog(log.entries, period, date);

    for (const filter of ['bot', 'manual'] as const) {
      const told: JournalSummary = await ask('summary', `&account=${filter}`);
      const own = tradesOf(filter, entries);
      const kpis = computeJournalKpis(all, own, report, filter);
      // The capital behind it is known only from a rounded return.
      const pnlPct = kpis.pnlPct === null ? null : expect.closeTo(told.pnl_pct ?? 0, 2);
      // Both calls get the same trades and bots, and differ in the summary: unfiltered on the
      // left, filtered by the service on the right. The return may differ by less than 0.005.
      expect(kpis).toEqual({ ...computeJournalKpis(told, own, report, filter), pnlPct });
      const { byDay, byCloseReason } = aggregateByDayMonthReason(own, report, filter);
      expect([byDay, byCloseReason]).toEqual([told.by_day, told.by_close_reason]);
      expect(aggregatePnlBreakdown(all, own, report, filter)).toEqual({
        bySource: told.by_source,
        byEntryMethod: told.by_entry_method,
        bySetup: told.by_setup,
      });
      const { byTag, byPlaybook } = aggregateByTagAndPlaybook(own, playbooks);
      expect([byTag, byPlaybook]).toEqual([told.by_custom_tag, told.by_playbook]);
      // Bot closings come from their own report, so their hours are added for the bot filter
      // alone.
      const bots = filter === 'bot' ? botPnlByHour(report) : {};
      expect(mergeHourMaps(pnlByHourFromEntries(own), bots)).toEqual(told.by_hour);
    }
    // The series runs over all accounts, so its last point must be exactly the unfiltered total.
    expect(tradeEquitySeries(entries, report.bots).at(-1)).toBe(all.pnl_usd);
  });
});
