/*
 * Shows the signal's prices as text fields and passes each keystroke on through `change`; what the
 * texts amount to comes back as `signal`. The entry is one field or a pair, depending on whether
 * there is a range. Two local flags follow the user's focus and typing, so that fields are neither
 * swapped nor filled in under their hands.
 */
import { type FocusEvent, useEffect, useEffectEvent, useState } from 'react';
import { roundDecimal } from '#base/roundDecimal';
import { PriceField } from '#blocks/prices/PriceField';
import { entryPriceDecimals } from '#engines/orders/entryPriceDecimals';
import type { PlannedSignal } from '#engines/orders/plannedSignal';
import { useTranslate } from '#i18n/useTranslate';
import { toDecimalText } from '#records/units';
import { SignalTargets } from './SignalTargets';
import type { OwnSignalForm } from './useSignalForm';

interface SignalPricesProps extends OwnSignalForm {
  /**
   * Must be planned from the same `form`, since its range, unclear text and refusal are matched
   * with the fields here.
   */
  readonly signal: PlannedSignal;
  /** 0 while unknown. */
  readonly livePrice: number;
}

/** Entry, stop and targets. A signal with two entries has a field for each. */
export function SignalPrices({ form, change, signal, livePrice }: SignalPricesProps) {
  const t = useTranslate();
  // True while the focus is within the pair of fields.
  const [isEditingEnds, setIsEditingEnds] = useState(false);
  const { sigEntryHi, sigEntryLo } = form;
  // A half-typed end is no price for a moment, but its field must not disappear.
  const hasUnclearEnd = signal.unclear !== null && [sigEntryHi, sigEntryLo].includes(signal.unclear.text);
  // Emptying one end to retype it can leave no range and no unclear text. The focus then keeps
  // both fields until the user leaves them.
  const isRange = signal.range !== null || hasUnclearEnd || isEditingEnds;
  // `relatedTarget` is what receives the focus. Moving from one end to the other stays inside the
  // fieldset and keeps the pair, while null, when nothing receives it, ends the editing.
  const noteFocus = ({ currentTarget, relatedTarget }: FocusEvent) =>
    setIsEditingEnds(relatedTarget instanceof Node && currentTarget.contains(relatedTarget));

  // "Entry: market" is written as a price, because a signal that is sent again must be the same.
  const [isTyping, setIsTyping] = useState(false);
  // Waits for a stop, so that an untouched form is not given an entry.
  const lacksEntry = signal.refusal?.key === 'orderPanel.signalNeedsEntry' && signal.stop !== null;
  // Without `isTyping`, emptying the field to enter another price would put the market price back
  // at once. The live price must be above 0, as 0 means unknown.
  const isAtMarket = form.signalKind === 'oneshot' && lacksEntry && livePrice > 0 && !isTyping;
  const enterMarket = useEffectEvent(() =>
    change({ sigEntry: toDecimalText(roundDecimal(livePrice, entryPriceDecimals(livePrice))) }),
  );
  // Depends on `isAtMarket` alone, so the price is written once when the condition comes true and
  // does not follow the market afterwards.
  useEffect(() => {
    if (isAtMarket) enterMarket();
  }, [isAtMarket]);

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
            market={livePrice}
            value={sigEntryHi}
            onChange={(text) => change({ sigEntryHi: text })}
          />
          <PriceField
            label={t('orderPanel.entryLoAria')}
            placeholder="lo"
            unit="USDT"
            market={livePrice}
            value={sigEntryLo}
            onChange={(text) => change({ sigEntryLo: text })}
          />
        </fieldset>
      ) : (
        <PriceField
          label={t('orderPanel.entryLabel')}
          placeholder={t('orderPanel.entryPriceLabel')}
          unit="USDT"
          market={livePrice}
          value={form.sigEntry}
          onChange={(text) => {
            setIsTyping(true);
            // Both ends are emptied with it. Otherwise the range would still exist on the next
            // render, and useSignalForm would write the range's entry over the typed one.
            change({ sigEntry: text, sigEntryHi: '', sigEntryLo: '' });
          }}
          onBlur={() => setIsTyping(false)}
        />
      )}
      <div className="pair-of-fields">
        <PriceField
          label={t('orderPanel.slLabel')}
          placeholder="—"
          unit="USDT"
          market={signal.near}
          value={form.sigSL}
          onChange={(text) => change({ sigSL: text })}
        />
        <SignalTargets
          near={signal.near}
          sigTp1={form.sigTp1}
          sigTp2={form.sigTp2}
          sigTp3={form.sigTp3}
          change={change}
        />
      </div>
    </div>
  );
}
