/*
 * Starts a backtest and shows how it stands and what it found. All state comes in through
 * `backtest`: the button calls its `run`, and the job it holds decides the label, the notes and
 * the results below. Results appear as soon as the job has a `result`, and stay on screen when the
 * form has changed since; the hint then says that they are outdated.
 */
import { memo, useMemo } from 'react';
import { BacktestChart } from '#bots/charts/BacktestChart';
import { refusalText } from '#core/format/refusalText';
import { backtestCourse } from '#engines/bots/backtestCourse';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';
import { PanelHead } from '#ui/PanelHead';
import { Tag } from '#ui/Tag';
import { BacktestResults } from './BacktestResults';
import type { Backtest } from './useBacktest';

interface BacktestPanelProps {
  /** From `useBacktest`. The builder calls it, because its summary shows the backtest too. */
  readonly backtest: Backtest;
}

/** Button that runs a backtest, and its results. */
export function BacktestPanel({ backtest }: BacktestPanelProps) {
  // Without a `request` the button is disabled and the tag with pair and days is left out.
  const t = useTranslate();
  const { request, job, isOutdated, isRunning, error, run } = backtest;
  // Three cases follow from the status: 'done' shows the mark in the head unless the results are
  // outdated, 'failed' shows the job's own error or a fallback, and any other status shows the
  // note about an unfinished backtest.
  const isDone = job?.status === 'done';
  return (
    <section className="backtest">
      <PanelHead
        title={t('dcaBuilder.backtestTitle')}
        end={
          <>
            {isDone && !isOutdated && <span className="up">{t('dcaBuilder.btStatusDone')}</span>}
            <Button onClick={run} busy={isRunning} disabled={!request}>
              {t(
                isRunning
                  ? 'dcaBuilder.runningBacktest'
                  : job
                    ? 'dcaBuilder.runBacktestAgain'
                    : 'dcaBuilder.runBacktest',
              )}
            </Button>
          </>
        }
      >
        {request && <Tag>{t('dcaBuilder.backtestScope', { pair: request.pair, days: request.period_days })}</Tag>}
        <span className="hint ell">{t(isOutdated ? 'dcaBuilder.backtestOutdated' : 'dcaBuilder.backtestLead')}</span>
      </PanelHead>
      <div aria-live="polite">
        {Boolean(error) && <Note tone="bad">{refusalText(error, { fallback: t('dcaBuilder.backtestFailed') })}</Note>}
        {job?.status === 'failed' && <Note tone="bad">{job.error || t('dcaBuilder.btFailedFallback')}</Note>}
        {job && !isDone && job.status !== 'failed' && <Note tone="warn">{t('dcaBuilder.backtestUnfinished')}</Note>}
      </div>
      {job?.result && <Result result={job.result} />}
    </section>
  );
}

/** Memoised, so that typing in the form does not render the results again. */
const Result = memo(({ result }: { readonly result: { readonly [name: string]: unknown } }) => {
  // Computed again only for another `result` object, so the job must keep the same object between
  // renders. A course without prices drops the chart, while the figures still appear.
  const course = useMemo(() => backtestCourse(result), [result]);
  return (
    <>
      {course.prices.length > 0 && <BacktestChart course={course} />}
      <BacktestResults result={result} />
    </>
  );
});
