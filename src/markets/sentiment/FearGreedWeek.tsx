/*
 * Shows the index as a curve, with its oldest and newest value and their difference below. Fewer
 * than two values make no curve: a skeleton stands in while the data source is `loading`,
 * otherwise a note says that there is no trend.
 */
import { numberOrNull } from '#base/numberOrNull';
import { useTranslate } from '#i18n/useTranslate';
import type { MarketSentiment } from '#records/market';
import { Curve } from '#ui/Curve';
import { Skeleton } from '#ui/Skeleton';
import type { Tone } from '#ui/tone';

interface FearGreedWeekProps {
  readonly sentiment: MarketSentiment | undefined;
  readonly tone: Tone;
}

/** Curve of the Fear & Greed index over the last seven days. */
export function FearGreedWeek({ sentiment, tone }: FearGreedWeekProps) {
  const t = useTranslate();
  // The list is taken as newest first and reversed, so that time runs from left to right. Values
  // that give no number are dropped, not drawn as 0.
  const values = (sentiment?.fear_greed_sparkline ?? []).flatMap((value) => numberOrNull(value) ?? []).toReversed();
  // The fallbacks of 0 apply only to an empty list, for which neither figure is shown.
  const [oldest = 0] = values;
  const newest = values.at(-1) ?? 0;
  const change = newest - oldest;
  return (
    <section className="figure-card">
      <h2 className="lab">{t('markets.spark7dTitle')}</h2>
      {values.length > 1 ? (
        <>
          <Curve values={values} height={56} tone={tone} label={t('markets.spark7dTitle')} dots="last" smooth />
          <p className="row lab">
            <span>
              {oldest} {t('markets.spark7dAgo')} →{' '}
              <b>
                {newest} {t('markets.sparkNow')}
              </b>
            </span>
            <WeekChange change={change} />
          </p>
        </>
      ) : sentiment?.data_source === 'loading' ? (
        <Skeleton width={120} height={11} />
      ) : (
        <p className="lab">{t('markets.trendDataUnavailable')}</p>
      )}
    </section>
  );
}

function WeekChange({ change }: { readonly change: number }) {
  // Only a rise needs its sign added: 40 to 55 prints +15, while for 55 to 40 the number brings
  // its own minus.
  if (change > 0) return <span className="n m end up">↗ +{change}</span>;
  return change < 0 ? <span className="n m end dn">↘ {change}</span> : <span className="n m end mu">→ {change}</span>;
}
