/*
 * Renders the choice of signal kind and of the timeframe for scanning, and keeps no state: a pick
 * leaves through `change` as a patch with one field. The timeframe can be picked for both kinds,
 * so it is kept when the user switches between them.
 */
import { memo } from 'react';
import type { SignalForm } from '#engines/orders/SignalForm';
import { useTranslate } from '#i18n/useTranslate';
import { SIGNAL_TIMEFRAMES } from '#records/signalTimeframes';
import { Select } from '#ui/overlays/Select';
import { Segmented } from '#ui/Segmented';
import type { OwnSignalForm } from './useSignalForm';

/**
 * Takes two single values instead of the whole form, so that `memo` can skip this row while prices
 * are typed. That holds as long as `change` stays the same function.
 */
type SignalKindRowProps = Pick<SignalForm, 'signalKind' | 'signalTF'> & Pick<OwnSignalForm, 'change'>;

/** Choice between trading at once and waiting for the price, which is checked bar by bar. */
export const SignalKindRow = memo(function SignalKindRow({ signalKind, signalTF, change }: SignalKindRowProps) {
  const t = useTranslate();
  return (
    <div className="kind-row">
      <Segmented
        label={t('orderPanel.signalKindAria')}
        segments={[
          { value: 'oneshot', label: t('orderPanel.sigMarketLabel') },
          { value: 'pending', label: t('orderPanel.sigPendingLabel') },
        ]}
        value={signalKind}
        onChange={(kind) => change({ signalKind: kind })}
      />
      <Select
        aria-label={t('orderPanel.signalScanTf')}
        choices={SIGNAL_TIMEFRAMES.map((timeframe) => ({ value: timeframe, label: `TF ${timeframe}` }))}
        value={signalTF}
        onChange={(timeframe) => change({ signalTF: timeframe })}
      />
    </div>
  );
});
