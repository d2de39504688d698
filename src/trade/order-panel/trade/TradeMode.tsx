/*
 * Draws the form for one order from the figures in `desk`, and sends nothing itself. The controls
 * report edits through `change`, and the next render shows the order that `desk` derives from
 * them. A press on the big button goes to `ask`, which opens the question, and `ConfirmOrder`
 * receives that question together with `placing`. `order.request` is the gate: while it is missing
 * the button stays disabled and `BotOnPair` is left out. The same `desk` also feeds the chart, so
 * lines and form describe one order.
 */
import { LoaderCircle } from 'lucide-react';
import { numberOrNull } from '#base/numberOrNull';
import { positiveOrNull } from '#base/positiveOrNull';
import { BotOnPair } from '#blocks/orders/BotOnPair';
import { ReasonNote } from '#blocks/orders/ReasonNote';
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
function linesOf({ pair, form, order, isSent }: TradeDesk): ChartOrderPreview | null {
  // Once the order is sent there are no preview lines, even though the form still holds its
  // values.
  if (isSent) return null;
  // A market order gets no entry line, since its price isn't chosen. A missing target becomes an
  // empty list, while a missing stop is passed on as it is. Without a draft `liq` takes the
  // draft's own empty value and the preview isn't read.
  return {
    pair: pair.sym,
    dir: form.direction,
    sumber: 'trade',
    entry: form.type === 'limit' ? positiveOrNull(order.entry) : null,
    sl: order.stop,
    tps: order.target === null ? [] : [order.target],
    liq: order.draft && numberOrNull(order.preview?.estimated_liq_price),
  };
}

/** A market or limit order, sized from its risk. */
export function TradeMode({ desk, placing, isShown }: PanelModeProps) {
  const t = useTranslate();
  // Called on each render, also while the panel is hidden, because a hook can't be skipped;
  // `isShown` tells it which case applies.
  useChartLines(linesOf(desk), isShown);
  const { pair, form, change, risk, order } = desk;
  const question = useOrderQuestion(desk, order.leverage);
  const { isSending, feedback } = placing;
  const isLong = form.direction === 'long';
  // Without a refusal this keeps the empty value, which the button's `title` turns into undefined.
  // A warning doesn't end up here: it appears in `ReasonNote` as advice and leaves the button
  // usable.
  const reason = order.refusal && t(order.refusal.key, order.refusal.values);

  // The order of the two steps matters: the limit price is held before the question opens. A
  // market order skips the hold and goes on with the moving price.
  function ask(): void {
    // The question begins with the current price, but a limit price that follows it must stay as the user has read it.
    if (form.type === 'limit') desk.holdPrice(order.entry);
    question.ask(true);
  }

  // `OrderTypeRow` gets 0 as the live price of a market order, so that this prop stays the same
  // while the market moves.
  return (
    <>
      <OrderTypeRow
        type={form.type}
        limitPrice={form.limitPrice}
        livePrice={form.type === 'limit' ? desk.livePrice : 0}
        expireHours={form.expireHours}
        isAuto={form.size.isAuto}
        change={change}
        holdPrice={desk.holdPrice}
      />
      {!form.size.isAuto && <ManualSize {...desk} />}
      <TpSlBlock {...desk} />
      <RiskSizeBlock
        base={pair.base}
        choice={risk}
        order={order}
        estimate={form.size.isAuto ? undefined : <EstimatedRisk {...desk} />}
      />
      <PlaybookRow chosen={form.playbookId} change={change} />
      <ReasonNote reason={order.refusal ?? order.warning} isAdvice={order.refusal === null} />
      {order.request && <BotOnPair pair={pair.sym} exchange={desk.terms.exchange} />}
      <div className="execute asks">
        <Button
          look={isLong ? 'buy' : 'sell'}
          size="xl"
          busy={isSending}
          disabled={!order.request}
          title={reason ?? undefined}
          // The size follows the market, so while an order is being sent it is no longer that order's.
          detail={isSending ? '' : sizeTexts(pair.base, order).join(' · ')}
          onClick={ask}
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
