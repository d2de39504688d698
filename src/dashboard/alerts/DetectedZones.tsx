/*
 * Fetches the zones detected on one pair and shows their counts per timeframe, followed by a list
 * with price range and confidence. Loading, failure, an unavailable pair and an empty result each
 * end in a single line of text before the list is reached.
 */
import { detectedBreakdownQuery } from '#core/data/zones';
import { formatPriceTrimmed } from '#core/format/prices';
import { dashTfLabel } from '#core/format/timeframeLabels';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { TimeframeCode } from '#records/units';

const SIDES = {
  supply: { name: 'Supply', tone: 'dn' },
  demand: { name: 'Demand', tone: 'up' },
  other: { name: 'Neutral', tone: 'mu' },
};

interface DetectedZonesProps {
  readonly symbol: string;
  readonly tf: TimeframeCode | null;
}

/** Zones that are detected on a pair, for alerts that wait for one. */
export function DetectedZones({ symbol, tf }: DetectedZonesProps) {
  const t = useTranslate();
  // The timeframe is null for an alert that names none, and is passed on as undefined.
  const { data, isError } = useServiceQuery(detectedBreakdownQuery(symbol, true, tf ?? undefined));
  // The error appears only if there is no data, so zones that were already loaded stay visible
  // when a later request fails.
  if (!data) return <p className="mu">{t(isError ? 'dash.loadZonesError' : 'dash.loadingZoneBreakdown')}</p>;
  if (data.pair_unavailable) return <p className="mu">{t('dash.pairUnavailableExchange')}</p>;
  if (data.total === 0) return <p className="mu">{t('dash.noZonesDetected')}</p>;
  // The counts follow the total in one line, joined by dots. Without per_tf only the total is
  // shown.
  const counts = (data.per_tf ?? []).map(({ tf: code, count }) => `${dashTfLabel(code)}: ${count}`);
  return (
    <>
      <p>{[t('dash.zonesSupplyDemand', { total: data.total }), ...counts].join(' · ')}</p>
      <ol>
        {data.zones?.map(({ type, low, high, conf, tf: code }) => {
          // A type that is not in SIDES is shown as Neutral instead of breaking the list.
          const { name, tone } = SIDES[type] ?? SIDES.other;
          return (
            <li key={`${type} ${low} ${high} ${code}`}>
              <span className={tone}>{name}</span>{' '}
              <span className="n">
                {formatPriceTrimmed(low)}–{formatPriceTrimmed(high)}
              </span>{' '}
              <span className="mu">
                (conf {conf}% · {dashTfLabel(code)})
              </span>
            </li>
          );
        })}
      </ol>
    </>
  );
}
