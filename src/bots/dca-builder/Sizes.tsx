/*
 * Renders the fields of the DCA form for margin per buy, leverage, averaging orders, take profit
 * and stop loss. These components hold no state of their own: figures come in as props, and a
 * change leaves through `act`, which gets either a patch of the choices or the result of
 * `setFigures` or `setExit`. Leverage and stop loss write null at their left end. Several texts
 * depend on the direction and are picked through `forDirection`.
 */
import { memo } from 'react';
import type { TypedNumber } from '#base/TypedNumber';
import { TypedDial } from '#bots/builder/TypedDial';
import { forDirection } from '#core/data/bots/forDirection';
import { formatDecimals } from '#core/format/decimals';
import { formatUsd } from '#core/format/usd';
import { setExit, setFigures } from '#engines/bots/dcaActs';
import { type DcaLimits, isTight } from '#engines/bots/dcaLimits';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction, Percent } from '#records/units';
import { DialedField } from '#ui/DialedField';
import { Figure } from '#ui/Figure';
import type { DcaAct } from './dcaForm';

/**
 * A value in range comes back unchanged: within(14, 1, 10) gives 10 and within(0, 0.5, 50) gives
 * 0.5. If `least` exceeded `most`, `most` would win.
 */
const within = (value: number, least: number, most: number) => Math.min(most, Math.max(least, value));

interface AmountFieldProps {
  /**
   * Not necessarily a number, so it is tested with `typeof` before it is compared.
   */
  readonly amount: TypedNumber;
  readonly limits: DcaLimits;
  readonly monthly: number;
  readonly leverage: number;
  readonly direction: Direction;
  readonly act: DcaAct;
}

/** Margin per buy. */
export const AmountField = memo(function AmountField(props: AmountFieldProps) {
  const { amount, limits, monthly, leverage, direction, act } = props;
  const { minBuy, minAmount, balance, neededLeverage } = limits;
  const t = useTranslate();
  // Raised to `minAmount` if the limit is lower, so the range can't turn upside down: with a limit
  // of 3 and a minimum of 5, the dial runs from 5 to 5.
  const most = Math.max(limits.mostAmount, minAmount);
  // Both figures must be known, since the hint prints them. It also takes the place of the
  // `amountTight` hint, so the two never show together.
  const isPoor = neededLeverage !== null && balance !== null;
  // An unknown minimum raises no fault, and an amount equal to the minimum passes.
  const isLow = minBuy !== null && typeof amount === 'number' && amount < minBuy;
  // The hint has two texts because the leverage slider ends at 10: a needed leverage of 8 can be
  // set there, one of 14 can't.
  return (
    <div>
      <TypedDial
        label={t('dcaBuilder.orderSizeLabel')}
        help={t(forDirection('dcaBuilder.orderSizeInfo', { direction }))}
        unit="$"
        off="0"
        value={amount}
        fault={isLow ? { key: 'dcaBuilder.minOrderShort', values: { min: formatDecimals(minBuy) } } : undefined}
        min={minAmount}
        max={most}
        ends={[formatUsd(minAmount, 0), formatUsd(most, 0)]}
        note={t('dcaBuilder.monthlyEst', { amount: formatDecimals(monthly, 0) })}
        onChange={(value) => act(() => ({ amount: value }))}
      />
      {isTight(amount, minBuy) && !isPoor && <p className="hint wn">{t('dcaBuilder.amountTight')}</p>}
      {isPoor && (
        <p className="hint wn">
          {t(neededLeverage <= 10 ? 'dcaBuilder.orderBelowBalanceLev' : 'dcaBuilder.orderBelowBalanceMax', {
            bal: formatDecimals(balance),
            min: minAmount,
            lev: leverage,
            minlev: neededLeverage,
          })}
        </p>
      )}
    </div>
  );
});

interface LeverageSliderProps {
  readonly leverage: number;
  readonly act: DcaAct;
}

export const LeverageSlider = memo(function LeverageSlider({ leverage, act }: LeverageSliderProps) {
  const t = useTranslate();
  // A leverage of 1 is written as null, so the left end clears the setting: 3 gives 3, 1 gives
  // null.
  return (
    <DialedField
      label={t('dcaBuilder.leverageLabel')}
      help={t('dcaBuilder.leverageHint')}
      value={leverage}
      min={1}
      max={10}
      ends={['1×', '10×']}
      onChange={(value) => act(() => ({ leverage: value > 1 ? value : null }))}
    >
      {`${leverage}×`}
    </DialedField>
  );
});

interface CountFieldProps {
  /** Null for bots without averaging orders. */
  readonly count: number | null;
  readonly direction: Direction;
  readonly act: DcaAct;
}

/** Number of averaging orders. */
export const CountField = memo(function CountField({ count, direction, act }: CountFieldProps) {
  const t = useTranslate();
  // The slider needs a number to stand on, so null becomes 1; the field is then disabled and its
  // text says off instead of 1.
  const shown = within(count ?? 1, 1, 10);
  return (
    <DialedField
      label={t('dcaBuilder.soLabel')}
      help={t(forDirection('dcaBuilder.soCountInfo', { direction }))}
      value={shown}
      min={1}
      max={10}
      disabled={count === null}
      note={count === null && t('dcaBuilder.soCountOff')}
      onChange={(soCount) => act(setFigures({ soCount }))}
    >
      {count === null ? t('dcaBuilder.hardSlOff') : String(shown)}
    </DialedField>
  );
});

interface TakeProfitFieldProps {
  /** Null for bots without a take profit. */
  readonly takeProfit: Percent | null;
  readonly direction: Direction;
  readonly act: DcaAct;
}

export const TakeProfitField = memo(function TakeProfitField({ takeProfit, direction, act }: TakeProfitFieldProps) {
  const t = useTranslate();
  // Null turns into 0 through `Number` and into 0.5 through `within`, so the slider stands at its
  // left end while the text says off. The text uses the figure before clamping: 60 stands at 50
  // but still reads as 60.
  return (
    <DialedField
      label={t('dcaBuilder.soTakeProfitSlider')}
      help={t(forDirection('dcaBuilder.soTakeProfitInfo', { direction }))}
      value={within(Number(takeProfit), 0.5, 50)}
      min={0.5}
      max={50}
      step={0.5}
      ends={['0.5%', '50%']}
      onChange={(value) => act(setExit('tp_target', value))}
    >
      {takeProfit === null ? t('dcaBuilder.hardSlOff') : <Figure text={`${formatDecimals(Number(takeProfit), 1)}%`} />}
    </DialedField>
  );
});

interface StopLossFieldProps {
  /** 0 if off. */
  readonly stopLoss: number;
  readonly direction: Direction;
  readonly act: DcaAct;
}

/** Stop loss: the only limit on losses that is measured from the average entry. */
export const StopLossField = memo(function StopLossField({ stopLoss, direction, act }: StopLossFieldProps) {
  const t = useTranslate();
  // The sign shows which way the price moves against the position: 15 reads +15% for a short,
  // which loses when the price rises, and −15% otherwise. At the left end, 0 is written as null,
  // which switches the stop loss off.
  return (
    <DialedField
      label={t('dcaBuilder.hardSlLabel')}
      help={t(forDirection('dcaBuilder.hardSlHint', { direction }))}
      value={stopLoss}
      min={0}
      max={90}
      ends={['0%', '90%']}
      onChange={(value) => act(setFigures({ stopLossPct: value || null }))}
    >
      <Figure text={stopLoss > 0 ? `${direction === 'short' ? '+' : '−'}${stopLoss}%` : t('dcaBuilder.hardSlOff')} />
    </DialedField>
  );
});
