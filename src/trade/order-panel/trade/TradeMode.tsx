import { LoaderCircle } from 'lucide-react';
import { numberOrNull } from '#base/numberOrNull';
import { ConnectKeyButton } from '#blocks/exchange-keys/ConnectKeyButton';
import type { ChartOrderPreview } from '#core/stores/chartOrderPreviewStore';
import { useTranslate } from '#i18n/useTranslate';
import type { PanelModeProps } from '#trade/order-panel/PanelMode';
import { RiskSizeBlock } from '#trade/order-panel/sizing/RiskSizeBlock';
import { sizeTexts } from '#trade/order-panel/sizing/sizeTexts';
import { useChartLines } from '#trade/order-panel/useChartLines';
import { useOrderQuestion } from '#trade/order-panel/useOrderQuestion';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';
import { ConfirmOrder } from './ConfirmOrder';
import { EstimatedRisk } from './EstimatedRisk';
import { ManualSize } from './ManualSize';
import { OrderTypeRow } from './OrderTypeRow';
import { PlaybookRow } from './PlaybookRow';
import { TpSlBlock } from './TpSlBlock';
import { TradingGuide } from './TradingGuide';
import type { TradeDesk } from './useTradeDesk';

/** Chart lines of the order. */
function linesOf({ pair, form, order, preview, isSent }: TradeDesk): ChartOrderPreview | null {
  if (isSent) return null;
  return {
    pair: pair.sym,
    dir: form.direction,
    sumber: 'trade',
    entry: form.type === 'limit' && order.entry > 0 ? order.entry : null,
    sl: order.stop,
    tps: order.target === null ? [] : [order.target],
    // The last preview stays when there is no order left to preview.
    liq: order.draft && numberOrNull(preview?.estimated_liq_price),
  };
}

/** A market or limit order, sized from its risk. */
export function TradeMode({ desk, placing, isShown }: PanelModeProps) {
  const t = useTranslate();
  useChartLines(linesOf(desk), isShown);
  const question = useOrderQuestion(desk);
  const { pair, form, change, risk, order, size } = desk;
  const { isSending, feedback } = placing;
  const isLong = form.direction === 'long';
  const reason = order.refusal && t(order.refusal.key, order.refusal.values);

  return (
    <>
      <OrderTypeRow
        type={form.type}
        limitPrice={form.limitPrice}
        expireHours={form.expireHours}
        isAuto={form.size.isAuto}
        change={change}
      />
      {!form.size.isAuto && <ManualSize {...desk} />}
      <TpSlBlock {...desk} />
      <RiskSizeBlock
        base={pair.base}
        risk={Number(risk.risk)}
        onRisk={risk.chooseRisk}
        leverage={order.leverage}
        leverageCap={order.leverageCap}
        onLeverage={risk.chooseLeverage}
        riskUsd={size.riskUsd}
        qty={size.roundedQty}
        notional={size.notional}
        margin={size.margin}
        estimate={form.size.isAuto ? undefined : <EstimatedRisk {...desk} />}
      />
      <PlaybookRow chosen={form.playbookId} change={change} />
      {reason && (
        <Note className="reason" end={order.refusal?.key === 'orderPanel.valNoKey' && <ConnectKeyButton size="sm" />}>
          {reason}
        </Note>
      )}
      {order.warning && (
        <Note role="status" className="reason">
          {t(order.warning.key)}
        </Note>
      )}
      <div className="execute">
        <Button
          look={isLong ? 'buy' : 'sell'}
          size="xl"
          busy={isSending}
          disabled={!order.request}
          title={reason ?? undefined}
          // The size follows the market, so while an order is being sent it is no longer that order's.
          detail={isSending ? '' : sizeTexts(pair.base, size.roundedQty, size.riskUsd).join(' · ')}
          onClick={() => question.ask(true)}
        >
          {isSending
            ? t('orderPanel.placingLabel')
            : `${form.type === 'market' ? 'Market' : 'Limit'} ${isLong ? 'Long' : 'Short'} ${pair.sym}`}
        </Button>
      </div>
      <TradingGuide {...desk} />
      {(isSending || feedback) && (
        <Note tone={isSending ? 'info' : 'ok'} icon={isSending ? LoaderCircle : undefined}>
          {[feedback, isSending && t('orderPanel.awaitingExchange')].filter(Boolean).join(' · ')}
        </Note>
      )}
      <ConfirmOrder question={question} desk={desk} placing={placing} />
    </>
  );
}
