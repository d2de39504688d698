/*
 * Draws the trades of a period as bars by R multiple, with the mean in the head and a note on
 * trades that have no R. `countByR` does the counting; here the counts are only scaled to the
 * tallest bar. An empty period shows a message instead, but entries that are still undefined give
 * bars of height 0 and no mean.
 */
import { useMemo } from 'react';
import { formatDecimals } from '#core/format/decimals';
import { useTranslate } from '#i18n/useTranslate';
import type { DatedTrade } from '#journal/figures/DatedTrade';
import { InfoBadge } from '#ui/InfoBadge';
import { Panel } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';
import { TONE_CLASSES } from '#ui/tone';
import { NoTrades } from './NoTrades';
import { countByR } from './rBuckets';
import './rMultipleHistogram.css';

interface RMultipleHistogramProps {
  /** Undefined while loading. */
  readonly entries: readonly DatedTrade[] | undefined;
  /** Whether everything in the period was closed by grid and DCA bots. */
  readonly isOfBots: boolean;
}

/** Height of the tallest bar in px. */
const HIGHEST = 56;

/** Number of trades by R multiple, the result divided by the planned risk. */
export function RMultipleHistogram({ entries, isOfBots }: RMultipleHistogramProps) {
  const t = useTranslate();
  // Loading counts as an empty list here, so the bars and labels are in place before the trades
  // arrive.
  const { buckets, rated, unrated, average } = useMemo(() => countByR(entries ?? []), [entries]);
  // At least 1, or a period without trades would divide by zero. With 7 as the highest count, a
  // bar of 3 gets 43 % after rounding, so 56 * 43 / 100 = 24.08 px.
  const most = Math.max(1, ...buckets.map(({ count }) => count));
  // Zero counts as positive and gets a plus sign.
  const avg = `${average >= 0 ? '+' : ''}${formatDecimals(average)}R`;
  return (
    <Panel span={2} className="r-histogram" aria-label={t('journal.rhist.title')}>
      <PanelHead
        title={t('journal.rhist.title')}
        end={entries && <span className="sm mu n">{t('journal.rhist.subRated', { rated, avg })}</span>}
      >
        <InfoBadge text={t('journal.rhist.tip')} about={t('journal.rhist.title')} />
      </PanelHead>
      {entries?.length === 0 ? (
        <NoTrades isOfBots={isOfBots} />
      ) : (
        <>
          <ol>
            {buckets.map(({ label, tone, count }) => (
              <li key={label}>
                <span className="bar">
                  {count > 0 && count}
                  <i
                    className={TONE_CLASSES[tone]}
                    style={{ height: (HIGHEST * Math.round((count / most) * 100)) / 100 }}
                  />
                </span>
                {label}
              </li>
            ))}
          </ol>
          {unrated > 0 && <p className="sm mu">{t('journal.rhist.unratedNote', { count: unrated })}</p>}
        </>
      )}
    </Panel>
  );
}
