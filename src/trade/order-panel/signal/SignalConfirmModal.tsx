/*
 * Asks for a last confirmation of a market signal and follows its request to the end in the same
 * dialog. The stage goes from asking to sending on the press. Success leads to sent, and after a
 * short wait the dialog closes. Failure closes it at once. Outside the asking stage the user can't
 * close it, so the outcome still arrives in an open dialog.
 */
import { Check } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { HeldPosition } from '#blocks/orders/HeldPosition';
import { coinAmount } from '#core/format/coinAmount';
import type { PairView } from '#core/format/pairView';
import { formatPriceInFull } from '#core/format/prices';
import type { PlannedOrder } from '#engines/orders/plannedOrder';
import type { PlannedSignal } from '#engines/orders/plannedSignal';
import { useTranslate } from '#i18n/useTranslate';
import { toDirection } from '#records/units';
import { OrderSummary } from '#trade/order-panel/OrderSummary';
import { sizeTexts } from '#trade/order-panel/sizing/sizeTexts';
import type { OrderQuestion } from '#trade/order-panel/useOrderQuestion';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';
import { Dialog } from '#ui/overlays/Dialog';
import type { SendSignal } from './useSendSignal';

interface SignalConfirmModalProps {
  readonly question: OrderQuestion;
  readonly pair: PairView;
  readonly exchange: string;
  /** Price at which the signal would be traded. */
  readonly livePrice: number;
  /**
   * If its `request` is null there is nothing to send, and the dialog stays closed even while the
   * question is open.
   */
  readonly signal: PlannedSignal;
  readonly order: PlannedOrder;
  readonly sending: SendSignal;
}

/** Milliseconds for which the dialog stays once the signal is sent. */
const SENT_MS = 1200;

/** Restates a signal that is traded at once, and sends exactly what it shows. */
export function SignalConfirmModal(props: SignalConfirmModalProps) {
  const { question, pair, exchange, livePrice, signal, order, sending } = props;
  const t = useTranslate();
  // State of its own, because the request's state renders a moment after the press, and Escape may be faster.
  const [stage, setStage] = useState<'asking' | 'sending' | 'sent'>('asking');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Cancels the delayed close when the dialog unmounts. Otherwise it would still call
  // `question.ask` afterwards and could close a question that was asked since.
  useEffect(() => () => clearTimeout(timer.current), []);

  // Of the targets only the first is spelled out and the others are counted: three targets show
  // the first price and `+2`.
  const { request, targets } = signal;
  const isSending = stage === 'sending';
  const isAsking = stage === 'asking';
  const isSent = stage === 'sent';
  // A null request counts as long here, which isn't seen, since the dialog is closed then.
  const isLong = request?.direction !== 'SELL';
  const size = coinAmount(order.roundedQty, pair.base);

  // Puts the stage back as well, or the next question would open with its button still disabled
  // after a signal that was sent.
  function close(): void {
    setStage('asking');
    question.ask(false);
  }
  // `submitSignal` gets this as its callback. Only success keeps the dialog open for `SENT_MS`, so
  // that the user sees the confirmation.
  function end(hasWorked: boolean): void {
    if (hasWorked) {
      setStage('sent');
      timer.current = setTimeout(close, SENT_MS);
    } else close();
  }
  function label(): string {
    if (isSending) return t('orderPanel.processingLabel');
    return t(isSent ? 'orderPanel.successLabel' : 'orderPanel.signalConfirmExecuteLabel');
  }
  // Second line of the button: the order's size before the press, then the progress.
  function detail(): string {
    if (isSending) return t('orderPanel.sendingToExchange');
    return isSent ? t('orderPanel.signalSent') : sizeTexts(pair.base, order).join(' · ');
  }

  return (
    <Dialog
      open={question.isOpen && request !== null}
      onClose={() => isAsking && close()}
      title={
        <>
          {t('orderPanel.executeDir', { dir: isLong ? 'Long' : 'Short' })}{' '}
          <span className={isLong ? 'up' : 'dn'}>{pair.sym}</span>
        </>
      }
      footer={
        <>
          <Button disabled={!isAsking} onClick={close}>
            {t('ui.cancel')}
          </Button>
          <Button
            look={isLong ? 'buy' : 'sell'}
            size="big"
            busy={isSending}
            icon={isSent ? Check : undefined}
            disabled={isSent}
            detail={detail()}
            onClick={() => {
              // The stage is tested so that a second press can't send the signal twice. `isInTime`
              // is asked at the moment of the press, not when the button was rendered.
              if (!request || !isAsking || !question.isInTime()) return;
              // Set before the request starts. If `end` were called at once, setting it afterwards
              // would overwrite the final stage, and the dialog would stay at sending.
              setStage('sending');
              sending.submitSignal(request, end);
            }}
          >
            {label()}
          </Button>
        </>
      }
    >
      <p className="mu">{t('orderPanel.signalConfirmSub')}</p>
      {request && (
        <OrderSummary
          exchange={exchange}
          direction={toDirection(request.direction)}
          size={size}
          entry={formatPriceInFull(livePrice)}
          leverage={request.leverage}
          stop={formatPriceInFull(request.sl)}
          target={`${formatPriceInFull(targets[0])}${targets.length > 1 ? ` +${targets.length - 1}` : ''}`}
          riskUsd={order.riskUsd}
          rewardUsd={signal.rewardUsd}
        />
      )}
      <HeldPosition
        pair={pair.sym}
        exchange={exchange}
        direction={isLong ? 'long' : 'short'}
        liquidation={order.preview?.estimated_liq_price}
        isSent={!isAsking}
      />
      <Note tone="warn">{t('orderPanel.marketWarnSignal')}</Note>
    </Dialog>
  );
}
