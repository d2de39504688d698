import { useTranslate } from '#i18n/useTranslate';
import { SIGNAL_TIMEFRAMES } from '#records/signalTimeframes';
import { Select } from '#ui/overlays/Select';
import { Segmented } from '#ui/Segmented';
import type { OwnSignalForm } from './useSignalForm';

/** Trade at once, or wait for the price, looking at it bar by bar. */
export function SignalKindRow({ form, change }: OwnSignalForm) {
  const t = useTranslate();
  return (
    <div className="kind-row">
      <Segmented
        label={t('orderPanel.signalKindAria')}
        segments={[
          { value: 'oneshot', label: t('orderPanel.sigMarketLabel') },
          { value: 'pending', label: t('orderPanel.sigPendingLabel') },
        ]}
        value={form.signalKind}
        onChange={(signalKind) => change({ signalKind })}
      />
      <Select
        aria-label={t('orderPanel.signalScanTf')}
        choices={SIGNAL_TIMEFRAMES.map((timeframe) => ({ value: timeframe, label: `TF ${timeframe}` }))}
        value={form.signalTF}
        onChange={(signalTF) => change({ signalTF })}
      />
    </div>
  );
}
