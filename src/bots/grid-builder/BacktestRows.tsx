import { backtestLabel, formatBacktestValue } from '#bots/builder/backtestValues';
import type { Backtest } from '#bots/builder/useBacktest';
import { useTranslate } from '#i18n/useTranslate';
import { KeyValue } from '#ui/KeyValue';

const TOLD = ['estimated_pnl_pct', 'estimated_pnl_usd', 'total_fills', 'tf_basis'];

/** What came of the last backtest, in short. */
export function BacktestRows({ backtest: { job } }: { readonly backtest: Backtest }) {
  const t = useTranslate();
  if (!job) return <dt className="mu">{t('gridBuilder.backtestNotRun')}</dt>;
  if (job.status === 'failed') return <dt className="dn">{t('gridBuilder.backtestFailed')}</dt>;
  if (job.status !== 'done') {
    return <dt className="mu">{t('gridBuilder.backtestRunningStatus', { status: job.status })}</dt>;
  }
  return Object.entries(job.result ?? {})
    .filter(([key]) => TOLD.includes(key))
    .map(([key, value]) => (
      <KeyValue key={key} label={backtestLabel(key, t)}>
        {formatBacktestValue(key, value, t)}
      </KeyValue>
    ));
}
