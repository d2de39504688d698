/*
 * Shows the planned risk as an amount and as a share of the balance, with a tooltip and a suffix
 * for the two cases that need a warning.
 */
import { isPositive } from '#base/isPositive';
import { formatUsd } from '#core/format/usd';
import { useTranslate } from '#i18n/useTranslate';
import { riskTone } from '#trade/order-panel/sizing/riskTone';
import { classes } from '#ui/classes';
import { SlidingText } from '#ui/SlidingText';
import type { TradeDesk } from './useTradeDesk';

/** Risk of a typed quantity. If the liquidation comes before the stop, that is the whole margin. */
export function EstimatedRisk({ order, terms: { balance } }: TradeDesk) {
  const t = useTranslate();
  const { isStopBehindLiquidation, riskUsd, stopDistance } = order;
  // Without a stop distance no risk is stated, whatever `riskUsd` holds.
  const usd = stopDistance === null ? null : riskUsd;
  // A risk of 25 on a balance of 1000 gives 2.5. The check on the balance also prevents a division
  // by zero.
  const percent = usd === null || !isPositive(balance) ? null : (usd / balance) * 100;
  // The colour is taken from this rounded text, so that both agree: 2.04 is shown as 2.0% and gets
  // 'bull'.
  const shown = percent?.toFixed(1) ?? null;
  const isOverBalance = (percent ?? 0) > 100;

  // An early liquidation takes precedence over a risk above 100%, here and in the remark.
  function explanation(): string {
    if (isStopBehindLiquidation) return t('orderPanel.estLiqFirstTitle');
    return t(isOverBalance ? 'orderPanel.estOver100Title' : 'orderPanel.estRiskTitle');
  }
  const remark = isStopBehindLiquidation ? ` ${t('orderPanel.estLiqFirstSuffix')}` : isOverBalance && ' ⚠';
  return (
    <SlidingText
      className={classes('estimated-risk n', shown !== null && riskTone(Number(shown)))}
      title={explanation()}
    >
      {usd !== null && `≈ ${formatUsd(usd)} `}
      <b>est. {shown === null ? '—' : `${shown}%`}</b>
      {remark}
    </SlidingText>
  );
}
