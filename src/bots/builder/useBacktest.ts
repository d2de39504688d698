import { runBacktestMutation } from '#core/data/bots/runBacktestMutation';
import { useServiceMutation } from '#core/query/useServiceMutation';
import type { BacktestJob } from '#records/bots';
import type { DcaBacktestRequest } from '#records/dcaBots';
import type { GridBacktestRequest } from '#records/gridBots';

type BacktestRequest = GridBacktestRequest | DcaBacktestRequest;

export interface Backtest {
  /** The last one that has ended, or was given up after a minute. */
  readonly job: BacktestJob | null;
  readonly isRunning: boolean;
  /** The call itself has failed; a job can also say that it has. */
  readonly error: unknown;
  readonly request: BacktestRequest | null;
  readonly run: () => void;
}

/** Tries a bot on the last 30 days. `request` is null as long as the form has a fault. */
export function useBacktest(request: BacktestRequest | null): Backtest {
  const { run, pending, answer, error } = useServiceMutation(runBacktestMutation);
  return {
    job: (!pending && answer) || null,
    isRunning: pending,
    error: pending ? null : error,
    request,
    run: () => request && run(request),
  };
}
