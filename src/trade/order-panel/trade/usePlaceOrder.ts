import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { answerWithin } from '#base/answerWithin';
import { QUESTION_LIMIT_MS, STEP_LIMIT_MS } from '#base/timeLimits';
import { isInTime } from '#blocks/orders/isInTime';
import { stillWait } from '#blocks/orders/stillWait';
import { ordersQuery } from '#core/data/trading/orders';
import { placeTradeMutation } from '#core/data/trading/placeTradeMutation';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { hasOwnDialog } from '#core/http/readApiError';
import { askUser } from '#core/query/askUser';
import { noticeWait } from '#core/query/noticeWait';
import { pressToJoin } from '#core/query/pressOnce';
import { queryClient } from '#core/query/queryClient';
import { useLeaving } from '#core/query/useLeaving';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { authStore } from '#core/session/authStore';
import { rememberUser } from '#core/session/rememberUser';
import { toast } from '#core/stores/toastStore';
import { countPendingLimits, type PendingLimits } from '#engines/orders/countPendingLimits';
import { useTranslate } from '#i18n/useTranslate';
import type { OrderRequest } from '#records/trading';
import { useIsOnScreen } from '#ui/useIsOnScreen';

const FEEDBACK_MS = 4000;
const LOOK_UP_MS = 8000;

/** The waiting orders that the new one would replace; null if they can't be looked up. */
async function waitingLimits({ pair, exchange }: OrderRequest): Promise<PendingLimits | null> {
  const endNotice = noticeWait();
  const request = queryClient.fetchQuery({ ...ordersQuery('pending', undefined, pair), staleTime: 0 });
  const waiting = await answerWithin(LOOK_UP_MS, request);
  endNotice();
  return waiting && countPendingLimits(waiting.data, pair, exchange);
}

export interface PlaceOrder {
  /**
   * Resolves to true once the order is being sent. False if another one is, or if the order was declined, cancelled or
   * held up for too long while waiting orders were looked up.
   */
  readonly place: (order: OrderRequest, clientOrderId: string, calledOff?: AbortSignal) => Promise<boolean>;
  /** Whether the order would count as another click of the last one, or has to wait for it. */
  readonly mustWait: (order: OrderRequest) => boolean;
  /** True while waiting orders are looked up, or the user is asked about them. */
  readonly isChecking: boolean;
  readonly isSending: boolean;
  /** Text about the last order. `failure` stays until the next attempt. */
  readonly feedback: string | null;
  readonly failure: unknown;
  readonly forgetFailure: () => void;
}

export function usePlaceOrder(onPlaced: (order: OrderRequest) => void): PlaceOrder {
  const t = useTranslate();
  const { runAsync, pending: isSending, error: failure, reset } = useServiceMutation(placeTradeMutation);
  const leaving = useLeaving();
  const [feedback, setFeedback] = useState<string | null>(null);
  /** True from the press until the order has an outcome. No render state, which would let a second click through. */
  const isBusy = useRef(false);
  const isOnScreen = useIsOnScreen();
  const [isChecking, setIsChecking] = useState(false);
  const notice = useRef<number>(undefined);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const dismissNotice = () => {
    if (notice.current !== undefined) toast.dismiss(notice.current);
    notice.current = undefined;
  };
  useEffect(
    () => () => {
      if (notice.current !== undefined) toast.dismiss(notice.current);
      clearTimeout(timer.current);
    },
    [],
  );

  /** Once the user has signed in again, wherever that was, the order can be sent. */
  const forgetDemand = useEffectEvent(() => {
    if (hasOwnDialog(failure)) reset();
  });
  useEffect(
    () => authStore.subscribe(({ accessToken }, before) => accessToken !== before.accessToken && forgetDemand()),
    [],
  );

  async function mayReplace(order: OrderRequest, isWanted: () => boolean, isOver?: AbortSignal): Promise<boolean> {
    if (order.type !== 'limit') return true;
    const pressedAt = Date.now();
    const waiting = await waitingLimits(order);
    if (!isWanted() || !isInTime(pressedAt, STEP_LIMIT_MS)) return false;
    if (waiting?.count === 0) return true;
    const askReplace = () => ({
      title: t('orderPanel.limitGantiTitle'),
      pair: order.pair,
      side: order.direction,
      confirmLabel: t('orderPanel.limitGantiLanjut'),
      fields: [
        { k: t('orderPanel.limitGantiJumlahLama'), v: String(waiting?.count ?? '—') },
        ...(waiting?.otherExchanges.length
          ? [{ k: t('orderPanel.limitGantiBursaLama'), v: waiting.exchanges.map(exchangeDisplayName).join(', ') }]
          : []),
        { k: t('orderPanel.limitGantiHargaBaru'), v: order.price ?? '-' },
      ],
      consequences: [
        ...(waiting ? [] : [t('orderPanel.limitsNotKnown')]),
        t('orderPanel.limitGantiAkibat1'),
        t('orderPanel.limitGantiAkibat2'),
      ],
    });
    if (!(await askUser(askReplace, isOver))) return false;
    const left = waiting && (await waitingLimits(order));
    if (!isWanted() || !isInTime(pressedAt, QUESTION_LIMIT_MS)) return false;
    return !waiting || stillWait(waiting.ids, left?.ids);
  }

  async function send(order: OrderRequest, clientOrderId: string): Promise<void> {
    const isStillThere = rememberUser();
    const sent = t('orderPanel.orderSentMsg', { dir: order.direction === 'long' ? 'Long' : 'Short', pair: order.pair });
    clearTimeout(timer.current);
    dismissNotice();
    // Without the panel, nothing would remove a permanent notice.
    notice.current = toast.info(sent, isOnScreen.current ? { durationMs: 0 } : undefined);
    setFeedback(sent);
    try {
      const { catatan_slot: note } = await runAsync({ ...order, client_order_id: clientOrderId });
      // The user gets the toasts on any screen, but another user must not.
      if (!isStillThere()) return;
      onPlaced(order);
      const done = t('orderPanel.orderConfirmed', { pair: order.pair });
      if (note) toast.info(note);
      toast.success(done);
      setFeedback(done);
      timer.current = setTimeout(() => setFeedback(null), FEEDBACK_MS);
    } catch {
      // The mutation has shown the reason.
      setFeedback(null);
    } finally {
      isBusy.current = false;
      dismissNotice();
    }
  }

  // A press right after the last answer counts as one for the order before, and would send nothing.
  const mustWait = (order: OrderRequest) =>
    isBusy.current || pressToJoin(placeTradeMutation, { ...order, client_order_id: '' }) !== undefined;

  return {
    async place(order, clientOrderId, calledOff) {
      if (mustWait(order)) return false;
      isBusy.current = true;
      setIsChecking(true);
      const isStillThere = rememberUser();
      const isWanted = () => isStillThere() && !calledOff?.aborted;
      const isSent = (await mayReplace(order, isWanted, calledOff ?? leaving.current)) && isWanted();
      setIsChecking(false);
      if (isSent) send(order, clientOrderId);
      else isBusy.current = false;
      return isSent;
    },
    mustWait,
    isChecking,
    isSending,
    feedback,
    failure,
    forgetFailure: reset,
  };
}
