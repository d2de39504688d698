/*
 * Shows one alert's state as a short text. The checks run from the most final state to the live
 * one: already triggered, a type without a target price, distance unknown, price inside the band,
 * and at last the signed percentage. Each returns early, so their order decides what is shown when
 * several apply.
 */
import { formatSignedPercent } from '#core/format/percents';
import { formatPriceTrimmed } from '#core/format/prices';
import { alertDistance } from '#engines/alerts/alertDistance';
import { exchangeOf } from '#engines/alerts/exchangeOf';
import { useTranslate } from '#i18n/useTranslate';
import type { Alert } from '#records/alerts';
import { Figure } from '#ui/Figure';

interface AlertDistanceProps {
  readonly alert: Alert;
  readonly price: number | null;
  readonly isHit: boolean;
}

/** How far the price has to move to trigger the alert, or the price that has triggered it. */
export function AlertDistance({ alert, price, isHit }: AlertDistanceProps) {
  const t = useTranslate();
  const { type, hit_price } = alert;
  // A hit alert whose `hit_price` is null or 0 goes on to the checks below, like one that is still
  // waiting.
  if (isHit && hit_price) {
    return <span className="mu">{t('positionsCard.alertReachedAt', { price: formatPriceTrimmed(hit_price) })}</span>;
  }
  if (type !== 'price' && type !== 'proximity') {
    return (
      <span className="mu" title={t('positionsCard.alertNoTargetTip')}>
        {t('positionsCard.alertNoTarget')}
      </span>
    );
  }
  const { signedPct, inBand } = alertDistance(alert, price);
  if (signedPct === null) return <span className="mu">…</span>;
  // Inside the band this text replaces the percentage.
  if (inBand) return <b className="up">{t('dash.inBand')}</b>;
  const title = t('positionsCard.alertLiveTip', {
    price: formatPriceTrimmed(price),
    ex: exchangeOf(alert).toUpperCase(),
  });
  return (
    <span title={title}>
      <Figure text={formatSignedPercent(signedPct)} />
    </span>
  );
}
