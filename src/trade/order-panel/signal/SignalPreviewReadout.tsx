import { fixed2 } from '#core/format/decimals';
import { formatPrice } from '#core/format/prices';
import type { ZoneBand } from '#engines/orders/entryInBand';
import type { PlannedSignal } from '#engines/orders/plannedSignal';
import { useTranslate } from '#i18n/useTranslate';
import { Figure } from '#ui/Figure';
import { KeyValue } from '#ui/KeyValue';

interface SignalPreviewReadoutProps {
  readonly signal: PlannedSignal;
  /** 0 while unknown. */
  readonly livePrice: number;
  /** Prices at which the service would trade the signal; null while unknown. */
  readonly band: ZoneBand | null;
  /** Why the service would refuse the signal. */
  readonly error: string | null | undefined;
}

/** Distance of a signal from the market, and where it is traded. */
export function SignalPreviewReadout({ signal, livePrice, band, error }: SignalPreviewReadoutProps) {
  const t = useTranslate();
  const { question, range, zone, isSplit } = signal;
  if (!question) return null;
  const [low, high] = zone ?? (band ? [band.low, band.high] : [question.entry, question.entry]);
  const away = (price: number) => Math.abs(price / livePrice - 1);
  // A signal that is split is traded at the ends of its range only.
  const nearest =
    isSplit && range
      ? range.reduce((one, other) => (away(other) < away(one) ? other : one))
      : Math.min(Math.max(livePrice, low), high);
  const distance = nearest === livePrice ? '' : ` · ${t('orderPanel.distanceLabel')} ${fixed2(away(nearest) * 100)}%`;
  return (
    <dl className="signal-facts">
      <KeyValue label={t('orderPanel.sigPreviewMarket')}>
        <Figure text={livePrice > 0 ? `${formatPrice(livePrice)}${distance}` : null} />
      </KeyValue>
      {question.mode === 'pending' && !isSplit && (
        <KeyValue label={t('orderPanel.bandTriggerLabel')}>
          <Figure text={band && `${formatPrice(band.low)} – ${formatPrice(band.high)}`} />
        </KeyValue>
      )}
      {isSplit && range && (
        <KeyValue label={t('orderPanel.splitLabel')}>
          {t('orderPanel.splitLegDetail', { lo: String(range[0]), hi: String(range[1]) })}
        </KeyValue>
      )}
      {error && (
        <KeyValue label="⚠️">
          <span className="dn">{error}</span>
        </KeyValue>
      )}
    </dl>
  );
}
