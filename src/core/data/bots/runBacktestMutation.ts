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
 * Tests a bot on past prices. Answers with the finished job, or with its state after a minute. The builders show why a
 * backtest has failed. The results belong to the mutation's `args`, since the form may have changed since.
 */
export const runBacktestMutation = defineMutation({
  // Goes by the settings, so that others can be tested while the last backtest is still running.
  oneAtATime: (settings: GridBacktestRequest | DcaBacktestRequest) => settings,
  async request(token, settings): Promise<BacktestJob> {
    const begun = await runBacktest(settings, token);
    let job = begun;
    for (let polls = 0; isUnderWay(job) && polls < MOST_POLLS; polls++) {
      await pause(POLL_MS);
      // The service continues the backtest even if one answer is lost.
      job = await getBacktest(begun.job_id, token).catch((error) => {
        if (isUnanswered(error)) return job;
        throw error;
      });
    }
    return job;
  },
});
