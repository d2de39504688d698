/*
 * Loads the recorded points of one alert and draws their prices as a curve against the last known
 * target.
 */
import { numberOrNull } from '#base/numberOrNull';
import { alertProgressionQuery } from '#core/data/alerts';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Curve } from '#ui/Curve';
import { SkeletonText } from '#ui/SkeletonText';

/** Curve of the price on its way to an alert's target. */
export function Progression({ alertId }: { readonly alertId: string }) {
  const t = useTranslate();
  const { data, isError } = useServiceQuery(alertProgressionQuery(alertId));
  // Data is looked at before the error, so a curve that is already there stays if a later request
  // fails.
  if (!data) return isError ? <p className="mu">{t('alerts.errorLoadProgression')}</p> : <SkeletonText lines={2} />;
  const points = data.points ?? [];
  // Points without a usable number are dropped, not drawn as 0: prices 10, null, 12 give [10, 12].
  // For the same reason the target is the last one that is a number, or undefined if there is
  // none.
  const numbersOf = (part: 'price' | 'target') => points.flatMap((point) => numberOrNull(point[part]) ?? []);
  const label = t('alerts.convergenceLabel', { count: points.length });
  return (
    <div className="progression">
      <p className="xs mu">{label}</p>
      <Curve
        values={numbersOf('price')}
        target={numbersOf('target').at(-1)}
        height={56}
        tone="brand"
        dots="all"
        label={label}
        empty={<span className="mu sm">{t('alerts.sparklineEmpty')}</span>}
      />
    </div>
  );
}
