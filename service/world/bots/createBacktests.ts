/*
 * Runs backtests in the background and keeps their jobs in memory, where a caller looks them up by
 * id. A job goes from pending to running and then to done or failed.
 */
import { randomUUID } from 'node:crypto';
import type { BacktestJob } from '#records/bots';
import { refuse } from '#service/http';
import type { Prices } from '#service/prices/createPrices';
import type { DcaSettings, GridSettings } from './Bot';
import { backtest } from './backtest';
import { backtestResult } from './backtestResult';
import { checkOrders } from './checkDeploy';

/** Number of backtests that are kept for a user. */
const MOST_JOBS = 10;

/** The latest backtests of a user. */
export function createBacktests(prices: Prices) {
  const jobs = new Map<string, BacktestJob>();

  async function run(job_id: string, settings: GridSettings | DcaSettings, days: number): Promise<void> {
    // Replaces the whole job, so nothing of an earlier status remains. The object that `start`
    // returned stays pending.
    const tell = (job: Omit<BacktestJob, 'job_id'>) => jobs.set(job_id, { job_id, ...job });
    try {
      const done = backtest(prices, settings, days);
      tell({ status: 'running' });
      tell({ status: 'done', result: backtestResult(await done, days) });
    } catch (error) {
      tell({ status: 'failed', error: error instanceof Error ? error.message : String(error) });
    }
  }

  return {
    /** Starts a backtest in the background. */
    start(settings: GridSettings | DcaSettings, days: number): BacktestJob {
      // Throws before a job exists, so the caller gets this refusal at once and not as a failed
      // job.
      checkOrders(settings, prices.priceOf(settings.pair));
      const job: BacktestJob = { job_id: randomUUID(), status: 'pending' };
      jobs.set(job.job_id, job);
      // A Map lists its keys in order of insertion, so the first is the oldest. An eleventh job
      // pushes out the first.
      const [oldest] = jobs.keys();
      if (jobs.size > MOST_JOBS && oldest) jobs.delete(oldest);
      setImmediate(() => run(job.job_id, settings, days));
      return job;
    },

    get(id: string): BacktestJob {
      const job = jobs.get(id);
      if (!job)
        throw refuse(404, 'BACKTEST_NOT_FOUND', { id: 'Backtest tidak ditemukan.', en: 'There is no such backtest.' });
      return job;
    },
  };
}
