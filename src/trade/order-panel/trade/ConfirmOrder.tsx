/*
 * Asks for a last confirmation of the planned order and hands its request to `placing`. The desk
 * supplies the order, pair and form, `question` tells whether the dialog is open and still in
 * time, and `placing` reports the progress and failure that the buttons and notes show. Each
 * opening gets an attempt with its own id and abort signal. A press runs `send`, which checks the
 * time and the price before placing, and closes the dialog once `place` reports success.
 */
import { Check } from 'lucide-react';
import { memo, useEffect, useRef } from 'react';
import { HeldPosition } from '#blocks/orders/HeldPosition';
import { RefusalNote } from '#blocks/refusal/RefusalNote';
import { formatPriceInFull } from '#core/format/prices';
import { readApiError } from '#core/http/readApiError';
import { reauthDialogStore } from '#core/stores/reauthDialogStore';
import { useTranslate } from '#i18n/useTranslate';
import type { OrderRequest } from '#records/trading';
import { toDecimalText } from '#records/units';
import { LimitStanding } from '#trade/LimitStanding';
import { OrderSummary } from '#trade/order-panel/OrderSummary';
import { sizeTexts } from '#trade/order-panel/sizing/sizeTexts';
import type { OrderQuestion } from '#trade/order-panel/useOrderQuestion';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';
import { Dialog } from '#ui/overlays/Dialog';
import { showRefusal } from '#ui/showRefusal';
import { newClientOrderId } from './newClientOrderId';
import type { PlaceOrder } from './usePlaceOrder';
import type { TradeDesk } from './useTradeDesk';

interface ConfirmOrderProps {
  readonly question: OrderQuestion;
  readonly desk: TradeDesk;
  readonly placing: PlaceOrder;
}

/** Restates the order, and sends exactly what it shows. While it is closed, typing in the form doesn't render it. */
export const ConfirmOrder = memo(Question, (before, after) => !before.question.isOpen && !after.question.isOpen);

/**
 * Has to be a function declaration: `memo` above uses it while the module loads, and a `const`
 * would not be initialized yet.
 */
function Question({ question, desk, placing }: ConfirmOrderProps) {
  const t = useTranslate();
  const open = question.isOpen;
  const onClose = () => question.ask(false);
  const { order, pair, exchange, form } = desk;
  const { isChecking, isSending, feedback, failure, forgetFailure } = placing;
  const isLong = form.direction === 'long';
  const side = isLong ? 'Long' : 'Short';
  const tone = isLong ? 'up' : 'dn';
  // Stays false while sending even if there is feedback, so the sending texts come first. Once it
  // is true, both buttons are disabled.
  const isSent = !isSending && feedback !== null;
  // Null stays null, so that the summary can tell a missing level from a price.
  const price = (level: number | null) => (level === null ? null : formatPriceInFull(level));

  /** One for each opening. If the user declines to replace waiting orders, the next press is the same attempt. */
  const attempt = useRef<{ readonly id: string; readonly isOver: AbortSignal }>(null);
  // Depends on `open` alone. If it also ran when the order or price changed, a second press would
  // carry a new id and count as another attempt.
  useEffect(() => {
    if (!open) return;
    const closing = new AbortController();
    attempt.current = { id: newClientOrderId(), isOver: closing.signal };
    // Runs on closing and on unmounting. The ref keeps the aborted attempt until the next opening
    // replaces it.
    return () => closing.abort();
  }, [open]);

  // Both checks come before `place`, so a failed one means that no order is placed. When the time
  // is over the dialog stays open.
  async function send(request: OrderRequest): Promise<void> {
    if (!question.isInTime()) return;
    // After a price run the question is closed, and the user has to open it again to see the order
    // anew.
    if (desk.hasPriceRun()) {
      onClose();
      return;
    }
    // Read once, so that the id and the signal belong to the same opening. Without an attempt
    // nothing is placed.
    const own = attempt.current;
    // Closing the question before the order has left cancels it.
    if (own && (await placing.place(request, own.id, own.isOver))) onClose();
  }

  // Reads the store directly, because a hook can't be called in an event handler. The note with
  // this button depends on the failure, which is therefore dropped as well.
  function askToSignIn(): void {
    reauthDialogStore.getState().openReauth();
    forgetFailure();
  }

  // Without a request the confirm button is disabled. The entry shown is the request's own price
  // text if it has one; otherwise it is the planned entry, and an entry of 0 becomes null and ends
  // as a dash.
  const request = order.request;
  return (
    <Dialog
      open={open}
      onClose={onClose}
      closeLabel={t('orderPanel.confirmCloseAria')}
      title={
        <>
          Place {side} <span className={tone}>{pair.sym}</span>
        </>
      }
      footer={
        <>
          <Button disabled={isSending || isSent} onClick={onClose}>
            {t('ui.cancel')}
          </Button>
          <Button
            look={isLong ? 'buy' : 'sell'}
            size="big"
            busy={isChecking || isSending}
            icon={isSent ? Check : undefined}
            disabled={!request || isSent}
            title={order.refusal ? t(order.refusal.key, order.refusal.values) : undefined}
            detail={sendingDetail()}
            onClick={() => request && send(request)}
          >
            {sendingLabel()}
          </Button>
        </>
      }
    >
      {form.type === 'market' ? (
        <p className="mu">{t('orderPanel.confirmSubMarket')}</p>
      ) : (
        <LimitStanding
          pair={pair.sym}
          exchange={exchange}
          direction={form.direction}
          limit={order.entry}
          known={desk.livePrice}
        >
          <p className="mu">{t('orderPanel.confirmSubLimit')}</p>
        </LimitStanding>
      )}
      <OrderSummary
        exchange={exchange}
        direction={form.direction}
        size={`${toDecimalText(order.roundedQty)} ${pair.base}`}
        entry={request?.price ?? price(order.entry || null) ?? '—'}
        leverage={order.leverage}
        stop={price(order.stop)}
        target={price(order.target)}
        riskUsd={order.riskUsd}
        rewardUsd={order.rewardUsd}
      />
      <HeldPosition
        pair={pair.sym}
        exchange={exchange}
        direction={form.direction}
        liquidation={order.preview?.estimated_liq_price}
        isSent={isSending || isSent}
      />
      {order.isStopBehindLiquidation && <Note tone="warn">{t('orderPanel.estLiqFirstTitle')}</Note>}
      {form.type === 'market' && <Note tone="warn">{t('orderPanel.marketWarnTrade')}</Note>}
      {readApiError(failure)?.code === 'REAUTH_REQUIRED' ? (
        <Note
          tone="warn"
          role="alert"
          end={
            <Button size="sm" onClick={askToSignIn}>
              {t('orderPanel.reauthBtn')}
            </Button>
          }
        >
          {t('orderPanel.reauthMsgId')}
        </Note>
      ) : (
        <RefusalNote error={failure} exchange={exchange} about={t('orderPanel.lastOrder')} />
      )}
      {order.refusal && (
        <Note ref={showRefusal} tone="bad" role="alert">
          {t(order.refusal.key, order.refusal.values)}
        </Note>
      )}
    </Dialog>
  );

  // Can stand after the return because function declarations are hoisted. A check in progress
  // makes the button busy but leaves its label as it is.
  function sendingLabel(): string {
    if (isSending) return t('orderPanel.processingLabel');
    return t(isSent ? 'orderPanel.successLabel' : 'orderPanel.confirmExecuteLabel');
  }
  // Before sending, this is size and risk in one line, such as "0.3620 BTC · $123.62 risk". An
  // order without a size gives an empty list and so an empty text.
  function sendingDetail(): string {
    if (isSending) return t('orderPanel.sendingToExchange');
    return isSent ? t('orderPanel.orderSent') : sizeTexts(pair.base, order).join(' · ');
  }
}
