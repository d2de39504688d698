import { type FocusEvent, useState } from 'react';
import { PriceField } from '#blocks/prices/PriceField';
import type { PlannedSignal } from '#engines/orders/plannedSignal';
import { useTranslate } from '#i18n/useTranslate';
import { SignalTargets } from './SignalTargets';
import type { OwnSignalForm } from './useSignalForm';

interface SignalPricesProps extends OwnSignalForm {
  readonly signal: PlannedSignal;
}

/** Entry, stop and targets. A signal with two entries has a field for each. */
export function SignalPrices({ form, change, signal }: SignalPricesProps) {
  const t = useTranslate();
  const [isEditingEnds, setIsEditingEnds] = useState(false);
  const { sigEntryHi, sigEntryLo } = form;
  // A half-typed end is no price for a moment, but its field must not disappear.
  const hasUnclearEnd = signal.unclear !== null && [sigEntryHi, sigEntryLo].includes(signal.unclear);
  const isRange = signal.range !== null || hasUnclearEnd || isEditingEnds;
  const noteFocus = ({ currentTarget, relatedTarget }: FocusEvent) =>
    setIsEditingEnds(relatedTarget instanceof Node && currentTarget.contains(relatedTarget));

  return (
    <div className="prices">
      {isRange ? (
        <fieldset
          className="pair-of-fields"
          aria-label={t('orderPanel.entryRangeLabel')}
          onFocus={() => setIsEditingEnds(true)}
          onBlur={noteFocus}
        >
          <PriceField
            label={t('orderPanel.entryHiAria')}
            placeholder="hi"
            unit="USDT"
            value={sigEntryHi}
            onChange={(text) => change({ sigEntryHi: text })}
          />
          <PriceField
            label={t('orderPanel.entryLoAria')}
            placeholder="lo"
            unit="USDT"
            value={sigEntryLo}
            onChange={(text) => change({ sigEntryLo: text })}
          />
        </fieldset>
      ) : (
        <PriceField
          label={t('orderPanel.entryLabel')}
          placeholder={t('orderPanel.entryPriceLabel')}
          unit="USDT"
          value={form.sigEntry}
          onChange={(text) => change({ sigEntry: text, sigEntryHi: '', sigEntryLo: '' })}
        />
      )}
      <div className="pair-of-fields">
        <PriceField
          label={t('orderPanel.slLabel')}
          placeholder="—"
          unit="USDT"
          value={form.sigSL}
          onChange={(text) => change({ sigSL: text })}
        />
        <SignalTargets sigTp1={form.sigTp1} sigTp2={form.sigTp2} sigTp3={form.sigTp3} change={change} />
      </div>
    </div>
  );
}
