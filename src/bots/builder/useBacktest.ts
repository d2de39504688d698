import { runBacktestMutation } from '#core/data/bots/runBacktestMutation';
import { areDifferent } from '#core/query/areDifferent';
import { useServiceMutation } from '#core/query/useServiceMutation';
import type { BacktestJob } from '#records/bots';
import type { DcaBacktestRequest } from '#records/dcaBots';
import type { GridBacktestRequest } from '#records/gridBots';

type BacktestRequest = GridBacktestRequest | DcaBacktestRequest;

export interface Backtest {
  /** Request for the form as it is now; null while it has a fault. */
  readonly request: BacktestRequest | null;
  /** Last backtest, once it has ended or a minute has passed. */
  readonly job: BacktestJob | null;
  /** Whether the form has changed since that backtest. */
  readonly isOutdated: boolean;
  readonly isRunning: boolean;
  /** Error of the request. A backtest that has failed says so in `job`. */
  readonly error: unknown;
  readonly run: () => void;
}

/** Runs a builder's backtest. `request` is null while the form has a fault. */
export function useBacktest(request: BacktestRequest | null): Backtest {
  const { run, pending, answer, args, error } = useServiceMutation(runBacktestMutation);
  return {
    request,
    job: (!pending && answer) || null,
    isOutdated: !pending && answer !== undefined && areDifferent(request, args),
    isRunning: pending,
    error: pending ? null : error,
    run: () => request && run(request),
  };
}
