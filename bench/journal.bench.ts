/*
 * Times all statistics that the journal derives from a year of trades, as one sum. The trades are
 * built once, when the module loads, so that only `calculate` is timed. It dates the log first,
 * because the other functions work on the dated entries. The benchmark keeps its own list of
 * times, in order to print a median beside the goal.
 */
import { bench, describe } from 'vitest';
import { aggregateByDayMonthReason } from '#journal/figures/aggregateByDayMonthReason';
import { aggregateByTagAndPlaybook } from '#journal/figures/aggregateByTagAndPlaybook';
import { aggregatePnlBreakdown } from '#journal/figures/aggregatePnlBreakdown';
import { computeJournalKpis } from '#journal/figures/computeJournalKpis';
import { datedLog } from '#journal/figures/datedLog';
import { pnlByHourFromEntries } from '#journal/figures/hourMaps';
import { tradeEquitySeries } from '#journal/figures/tradeEquitySeries';
import type { JournalTrade } from '#records/journal';
import { sampleTrade } from '#records/sampleTrade';
import { median } from './median';

/**
 * At 96 minutes apart, 5000 trades fill 334 days and stay within 2026. More than 5475 would run
 * into the next year, which the time stamps can't tell apart because they leave the year out.
 */
const COUNT = 5000;
const GOAL_MS = 5;

/** Fifteen trades a day from January on, some with playbooks and tags. */
const traded = Array.from({ length: COUNT }, (_, index) => ({
  ...sampleTrade,
  time: new Date(Date.UTC(2026, 0, 1, 0, 96 * index)).toISOString().slice(5, 16).replace('T', ' '),
  pnl: Math.round(Math.sin(index) * 10_000) / 100,
  playbook_id: index % 3 === 0 ? `p${index % 20}` : null,
  custom_tags: index % 2 === 0 ? [`tag ${index % 30}`, 'calm'] : [],
}));
/** Parsed like an answer, because copied objects are many times slower to read. */
const log: readonly JournalTrade[] = JSON.parse(JSON.stringify(traded));
const summary = { account: 'all', pnl_usd: 1, wins: 1, losses: 1, trades_total: COUNT } as const;

function calculate(): void {
  // Each run gets an array of its own, but the trades in it are the same objects every time.
  const entries = datedLog([...log], 'yearly', '2026-01-01');
  computeJournalKpis(summary, entries, undefined, 'manual');
  aggregateByDayMonthReason(entries, undefined, 'manual');
  aggregateByTagAndPlaybook(entries, []);
  aggregatePnlBreakdown(summary, entries, undefined, 'manual');
  pnlByHourFromEntries(entries);
  tradeEquitySeries(entries, []);
}

describe(`the journal's statistics of ${COUNT} trades`, () => {
  const times: number[] = [];
  const measure = () => {
    const start = performance.now();
    calculate();
    times.push(performance.now() - start);
  };
  bench('all statistics of a period', measure, {
    time: 500,
    // Vitest also calls this after the warm-up, where nothing is printed.
    teardown(_task, mode) {
      if (mode === 'run') console.log(`${median(times).toFixed(2)} ms (goal: less than ${GOAL_MS} ms)`);
    },
  });
});
