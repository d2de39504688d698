import { runBacktestMutation } from '#core/data/bots/runBacktestMutation';
import { areDifferent } from '#core/query/areDifferent';
import { useServiceMutation } from '#core/query/useServiceMutation';
import type { BacktestJob } from '#records/bots';
import type { DcaBacktestRequest } from '#records/dcaBots';
import type { GridBacktestRequest } from '#records/gridBots';

type BacktestRequest = GridBacktestRequest | DcaBacktestRequest;

export interface Backtest {
  /** What would be tested now. */
  readonly request: BacktestRequest | null;
  /** The last one, when it has ended or a minute has passed. */
  readonly job: BacktestJob | null;
  /** The form has other settings by now. */
  readonly isOutdated: boolean;
  readonly isRunning: boolean;
  /** The call has failed; a job can also tell that it has. */
  readonly error: unknown;
  readonly run: () => void;
}

/** Tries a bot on the last days. `request` is null as long as the form has a fault. */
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
