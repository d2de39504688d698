/*
 * Shows the options as buttons that step to the next value, a choice of expiry and, for some
 * signals, a tolerance field. It holds no state: each input calls `change` with one field, and the
 * new value comes back in the props. Two locks follow from the props. For a range, the entry mode
 * `zona` fixes the band, while `avg` and `split` fix the wick. The tolerance field and its line of
 * explanation share one condition, so they appear together.
 */
import { memo } from 'react';
import { PriceField } from '#blocks/prices/PriceField';
import { LIMIT_EXPIRE_HOURS } from '#core/choices/orderChoices';
import type { SignalForm } from '#engines/orders/SignalForm';
import { useTranslate } from '#i18n/useTranslate';
import { OptionButton } from '#trade/order-panel/OptionButton';
import { InfoBadge } from '#ui/InfoBadge';
import { Select } from '#ui/overlays/Select';
import type { OwnSignalForm } from './useSignalForm';

/**
 * The form's fields that are used here. Taking just these lets `memo` skip renders when another
 * field of the form changes.
 */
type OfForm = 'signalBand' | 'signalWick' | 'signalExpire' | 'sigRangeMode' | 'sigTolerance';

interface PendingOptionsProps extends Pick<SignalForm, OfForm>, Pick<OwnSignalForm, 'change'> {
  /** True if the signal has two entries. */
  readonly isRange: boolean;
}

/**
 * A ring: `zona` leads to `avg`, `avg` to `split`, and `split` back to `zona`. The type asks for
 * an entry for each mode, so a new one doesn't compile until it has a place in the ring.
 */
const RANGE_MODES: {
  readonly [Mode in SignalForm['sigRangeMode']]: { readonly next: SignalForm['sigRangeMode']; readonly label: string };
} = {
  zona: { next: 'avg', label: 'orderPanel.rangeModeZona' },
  avg: { next: 'split', label: 'orderPanel.rangeModeAvg' },
  split: { next: 'zona', label: 'orderPanel.rangeModeSplit' },
};

/** Options for a signal that waits for its price. */
export const PendingOptions = memo(function PendingOptions(props: PendingOptionsProps) {
  const t = useTranslate();
  const { signalBand, signalWick, signalExpire, sigRangeMode, sigTolerance, isRange, change } = props;
  // Without a range neither lock holds, whatever `sigRangeMode` says. With a range exactly one of
  // the two does.
  const isBandLocked = isRange && sigRangeMode === 'zona';
  // A locked wick shows OFF, but `signalWick` itself isn't changed, so the user's choice shows
  // again once the lock is gone.
  const isWickLocked = isRange && !isBandLocked;
  const isSymmetric = signalBand === 'symmetric';
  // The lock is tested too, because `signalBand` may still be `symmetric` while the range fixes
  // the band.
  const hasTolerance = isSymmetric && !isBandLocked;
  const rangeMode = RANGE_MODES[sigRangeMode];

  // Gives translation keys, not texts. The lock comes first, since it overrides whatever
  // `signalBand` holds.
  function bandTexts(): readonly [value: string, title: string] {
    if (isBandLocked) return ['orderPanel.bandZonaValue', 'orderPanel.bandLockedTitle'];
    if (isSymmetric) return ['orderPanel.bandSymmetricValue', 'orderPanel.bandSymmetricTitle'];
    return ['orderPanel.bandLimitValue', 'orderPanel.bandLimitTitle'];
  }
  const [bandValue, bandTitle] = bandTexts();
  // Each name is also the React key, so it must be unique. A single entry with a limit band gives
  // four lines. A range in `avg` mode with a symmetric band gives all six.
  const explained = [
    ['TF', 'orderPanel.pendingOptsTf'],
    ['Wick', 'orderPanel.pendingOptsWick'],
    ['Band', 'orderPanel.pendingOptsBand'],
    ...(isRange ? [['Entry', 'orderPanel.pendingOptsEntry']] : []),
    ...(hasTolerance ? [['Tol', 'orderPanel.pendingOptsTol']] : []),
    ['Expire', 'orderPanel.pendingOptsExpire'],
  ] as const;

  return (
    <div className="pending-options">
      <div className="lab options-head">
        {t('orderPanel.pendingOptsLabel')}
        <InfoBadge
          label={t('orderPanel.pendingOptsInfoAria')}
          text={
            <>
              <p>{t('orderPanel.pendingOptsIntro')}</p>
              {explained.map(([name = '', key = '']) => (
                <p key={name}>
                  <b>{name}</b> {t(key)}
                </p>
              ))}
            </>
          }
        />
        <span className="expiry">
          {t('orderPanel.expireLabel')}
          <Select
            aria-label={t('orderPanel.expireLabel')}
            choices={LIMIT_EXPIRE_HOURS.map((hours) => ({ value: hours, label: t('common.hours', { n: hours }) }))}
            value={signalExpire}
            onChange={(hours) => change({ signalExpire: hours })}
          />
        </span>
      </div>
      <div className="option-buttons">
        <OptionButton
          label="Wick"
          value={signalWick && !isWickLocked ? 'ON' : 'OFF'}
          title={isWickLocked ? t('orderPanel.wickLockedTitle') : undefined}
          disabled={isWickLocked}
          onClick={() => change({ signalWick: !signalWick })}
        />
        <OptionButton
          label={t('orderPanel.bandLabel')}
          value={t(bandValue)}
          title={t(bandTitle)}
          disabled={isBandLocked}
          onClick={() => change({ signalBand: isSymmetric ? 'limit' : 'symmetric' })}
        />
        {isRange && (
          <OptionButton
            label={t('orderPanel.entryLabel')}
            value={t(rangeMode.label)}
            title={t('orderPanel.rangeModeTitle')}
            onClick={() => change({ sigRangeMode: rangeMode.next })}
          />
        )}
      </div>
      {hasTolerance && (
        <PriceField
          label={t('orderPanel.tolLabel')}
          placeholder="0.5"
          unit="%"
          value={sigTolerance}
          onChange={(text) => change({ sigTolerance: text })}
        />
      )}
    </div>
  );
});
