/*
 * Shows the outcome of a backtest as label and value rows for a grid bot. A finished job is turned
 * into rows from its result, plus a warning row when the result no longer fits the settings.
 * Without a finished job a single status row says that the backtest failed, has not run or is in
 * some other state.
 */
import { backtestLabel, formatBacktestValue } from '#bots/builder/backtestValues';
import type { Backtest } from '#bots/builder/useBacktest';
import { useTranslate } from '#i18n/useTranslate';
import { KeyValue } from '#ui/KeyValue';

/**
 * Result keys that get a row; the others are dropped. The list only selects, so the rows follow
 * the order of the keys in `job.result`.
 */
const SHOWN = ['estimated_pnl_pct', 'estimated_pnl_usd', 'total_fills', 'tf_basis'];

/** Main results of the last backtest. */
export function BacktestRows({ backtest: { job, isRunning, isOutdated } }: { readonly backtest: Backtest }) {
  const t = useTranslate();
  if (job?.status === 'done') {
    return (
      <>
        {Object.entries(job.result ?? {})
          .filter(([key]) => SHOWN.includes(key))
          .map(([key, value]) => (
            <KeyValue key={key} label={backtestLabel(key, t)}>
              {formatBacktestValue(key, value, t)}
            </KeyValue>
          ))}
        {isOutdated && (
          <KeyValue label={t('gridBuilder.pfStatus')}>
            <span className="wn">{t('dcaBuilder.backtestOutdated')}</span>
          </KeyValue>
        )}
      </>
    );
  }
  // `isRunning` outranks the status of an unfinished job, so a new run replaces the message of a
  // failed one. Without a job or a run this stays undefined, which selects the "not run" text.
  const status = isRunning ? 'running' : job?.status;
  const hasFailed = status === 'failed';
  return (
    <KeyValue label={t('gridBuilder.pfStatus')}>
      <span className={hasFailed ? 'dn' : 'mu'}>
        {hasFailed && t('gridBuilder.backtestFailed')}
        {!status && t('gridBuilder.backtestNotRun')}
        {status && !hasFailed && t('gridBuilder.backtestRunningStatus', { status })}
      </span>
    </KeyValue>
  );
}
