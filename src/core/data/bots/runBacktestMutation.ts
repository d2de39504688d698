import { pause } from '#base/pause';
import { getBacktest, runBacktest } from '#core/api/backtests';
import { isUnanswered } from '#core/http/readApiError';
import { defineMutation } from '#core/query/defineMutation';
import type { BacktestJob } from '#records/bots';
import type { DcaBacktestRequest } from '#records/dcaBots';
import type { GridBacktestRequest } from '#records/gridBots';

const POLL_MS = 2_000;
const MOST_POLLS = 30;

const isUnderWay = ({ status }: BacktestJob): boolean => status !== 'done' && status !== 'failed';

/**
 * Lets a bot trade through the last weeks, and answers with the job as it is in the end, or after a minute. The builders
 * say themselves why one has failed. What it tells is true of its `args`: the form may have been changed since.
 */
export const runBacktestMutation = defineMutation({
  // Whoever comes back to a builder can test other settings while the last ones are still under way.
  oneAtATime: (settings: GridBacktestRequest | DcaBacktestRequest) => settings,
  async request(token, settings): Promise<BacktestJob> {
    const begun = await runBacktest(settings, token);
    let job = begun;
    for (let polls = 0; isUnderWay(job) && polls < MOST_POLLS; polls++) {
      await pause(POLL_MS);
      // It runs on in the service, whatever becomes of one answer.
      job = await getBacktest(begun.job_id, token).catch((error) => {
        if (isUnanswered(error)) return job;
        throw error;
      });
    }
    return job;
  },
});
