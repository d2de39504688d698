/*
 * Shows the amount per buy together with the minimum of the exchange and turns that hint into a
 * warning when the amount is too low.
 */
import type { TypedNumber } from '#base/TypedNumber';
import { forDirection } from '#core/data/bots/forDirection';
import { formatDecimals } from '#core/format/decimals';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';
import { InfoBadge } from '#ui/InfoBadge';
import { NumberField } from '#ui/NumberField';
import type { DcaAct } from './dcaForm';

interface EditedAmountProps {
  readonly amount: TypedNumber;
  /**
   * Null while no minimum is known; then there is neither a hint nor a warning.
   */
  readonly minBuy: number | null;
  readonly pair: string;
  readonly direction: Direction;
  readonly act: DcaAct;
}

/** Amount per buy of an existing bot. An amount that can't be sent as typed is refused, not adjusted. */
export function EditedAmount({ amount, minBuy, pair, direction, act }: EditedAmountProps) {
  const t = useTranslate();
  const label = t(forDirection('dcaBuilder.amountPerBuy', { direction }));
  // The minimum itself is enough: with a `minBuy` of 10, an amount of 10 passes and 9.99 is low.
  // An entry that is not a number is not called low, since it can't be compared.
  const isLow = minBuy !== null && typeof amount === 'number' && amount < minBuy;
  // `+` binds more tightly than `&&`, so this is either false or the whole text, with the request
  // to raise the amount appended if it is low.
  const hint =
    minBuy !== null &&
    t('dcaBuilder.minExchangeLiveSuffix', { pair, min: formatDecimals(minBuy) }) +
      (isLow ? ` ${t('dcaBuilder.minExchangeRaiseAmount')}` : '');
  return (
    <NumberField
      label={label}
      info={<InfoBadge about={label} text={t(forDirection('dcaBuilder.orderSizeInfo', { direction }))} />}
      unit="$"
      off="0"
      decimals={2}
      keepsUnclear
      value={amount}
      hint={isLow ? <span className="wn">{hint}</span> : hint}
      onChange={(typed) => act(() => ({ amount: typed }))}
    />
  );
}
