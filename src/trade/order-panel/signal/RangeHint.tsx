/*
 * Picks one hint for a signal with two entries that waits for its price, and renders nothing for a
 * single entry or a `oneshot` signal.
 */
import type { PlannedSignal } from '#engines/orders/plannedSignal';
import type { SignalForm } from '#engines/orders/SignalForm';
import { useTranslate } from '#i18n/useTranslate';
import { toDecimalText } from '#records/units';

interface RangeHintProps {
  readonly form: SignalForm;
  readonly signal: PlannedSignal;
}

/** Says how two entries are used while the signal waits. */
export function RangeHint({ form, signal: { range, zone, isSplit } }: RangeHintProps) {
  const t = useTranslate();
  if (!range || form.signalKind === 'oneshot') return null;
  // Keeps the order of `range`, so the lower price must come first there.
  const [lo, hi] = range.map((price) => toDecimalText(price));
  const ends = { lo, hi };
  // A zone wins over a split. What is left is the middle price, shown as `sigEntry`.
  function text(): string {
    if (zone) return t(form.signalWick ? 'orderPanel.rangeWickHint' : 'orderPanel.rangeZonaHint', ends);
    if (isSplit) return t('orderPanel.rangeSplitHint', ends);
    return `${t('orderPanel.rangeMidHint', ends)} (≈ ${form.sigEntry})`;
  }
  return <p className="hint">{text()}</p>;
}
