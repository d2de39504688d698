import { formatUsd } from '#core/format/usd';
import { useTranslate } from '#i18n/useTranslate';
import { riskTone } from '#trade/order-panel/sizing/riskTone';
import { classes } from '#ui/classes';
import { SlidingText } from '#ui/SlidingText';
import type { TradeDesk } from './useTradeDesk';

/** Risk of a typed quantity. If the liquidation comes before the stop, that is the whole margin. */
export function EstimatedRisk({ order, terms: { balance } }: TradeDesk) {
  const t = useTranslate();
  const { isStopBehindLiquidation, margin, riskPct } = order;
  const isMargin = isStopBehindLiquidation && margin !== null;
  const atStop = riskPct === null ? null : Number(riskPct);
  const ofMargin = isMargin && balance !== null && balance > 0 ? (margin / balance) * 100 : atStop;
  const percent = isMargin ? ofMargin : atStop;
  const shown = percent?.toFixed(1) ?? null;
  const stopLoss = percent === null || balance === null ? null : (percent / 100) * balance;
  const usd = isMargin ? margin : stopLoss;

  function explanation(): string {
    if (isStopBehindLiquidation) return t('orderPanel.estLiqFirstTitle');
    return t((atStop ?? 0) > 100 ? 'orderPanel.estOver100Title' : 'orderPanel.estRiskTitle');
  }
  const remark = isStopBehindLiquidation ? ` ${t('orderPanel.estLiqFirstSuffix')}` : (percent ?? 0) > 100 && ' ⚠';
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
