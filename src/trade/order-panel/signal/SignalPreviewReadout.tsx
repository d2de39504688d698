import { numberOrNull } from '#base/numberOrNull';
import { coinAmount } from '#core/format/coinAmount';
import { formatDecimals } from '#core/format/decimals';
import { formatPrice } from '#core/format/prices';
import type { PlannedSignal } from '#engines/orders/plannedSignal';
import { useTranslate } from '#i18n/useTranslate';
import { Figure } from '#ui/Figure';
import { KeyValue } from '#ui/KeyValue';
import { useSignalPreview } from './useSignalPreview';

interface SignalPreviewReadoutProps {
  readonly isShown: boolean;
  readonly base: string;
  readonly signal: PlannedSignal;
}

/** The service's preview of the signal. Its rows are there before the answer, so that the button stays in place. */
export function SignalPreviewReadout({ isShown, base, signal }: SignalPreviewReadoutProps) {
  const t = useTranslate();
  const question = isShown ? signal.question : null;
  const { answer, hasFailed } = useSignalPreview(question);
  if (!question || hasFailed) return null;
  if (answer && !answer.ok && answer.error) {
    return (
      <dl className="signal-facts">
        <KeyValue label="⚠️">
          <span className="dn">{answer.error}</span>
        </KeyValue>
      </dl>
    );
  }

  const isPending = question.mode === 'pending';
  const { preview, band } = answer ?? {};
  const ratio = numberOrNull(preview?.rr_tp1);
  const qty = numberOrNull(preview?.qty);
  const risk = numberOrNull(preview?.risk_usdt);
  const away = numberOrNull(preview?.slippage_pct);
  const size = qty === null ? null : `${coinAmount(qty, base)} · risk $${risk === null ? '—' : formatDecimals(risk)}`;
  const market = `${formatPrice(preview?.current_price)} · ${t('orderPanel.distanceLabel')} ${away?.toFixed(2) ?? '—'}%`;
  const plan = `${t(preview?.tp_mode === 'split' ? 'orderPanel.tpModeSplit' : 'orderPanel.tpModeFixed')} · ${preview?.tp_count ?? 0} ${t('orderPanel.tpPartialClose')}`;
  return (
    <dl className="signal-facts">
      <KeyValue label="RR (TP1)">
        <Figure text={ratio === null ? null : `1 : ${ratio.toFixed(2)}`} />
      </KeyValue>
      <KeyValue label={isPending ? `Qty ${t('orderPanel.sigQtyEstimasi')}` : 'Qty'}>
        <Figure text={size} />
      </KeyValue>
      <KeyValue label={t('orderPanel.sigPreviewMarket')}>
        <Figure text={preview ? market : null} />
      </KeyValue>
      {question.tps.length > 1 && (
        <KeyValue label={t('orderPanel.tpPlanLabel')}>
          <Figure text={preview ? plan : null} />
        </KeyValue>
      )}
      {isPending && (
        <KeyValue label={t('orderPanel.bandTriggerLabel')}>
          <Figure text={band ? `${formatPrice(band.zone_low)} – ${formatPrice(band.zone_high)}` : null} />
        </KeyValue>
      )}
      {signal.isSplit && signal.range && (
        <KeyValue label={t('orderPanel.splitLabel')}>
          {t('orderPanel.splitLegDetail', { lo: String(signal.range[0]), hi: String(signal.range[1]) })}
        </KeyValue>
      )}
    </dl>
  );
}
