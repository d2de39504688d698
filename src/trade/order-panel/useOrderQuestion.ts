import { useEffect, useEffectEvent, useState } from 'react';
import { QUESTION_LIMIT_MS } from '#base/timeLimits';
import { isInTime } from '#blocks/orders/isInTime';
import { profileQuery } from '#core/data/profile';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { queryClient } from '#core/query/queryClient';
import { toast } from '#core/stores/toastStore';
import { useTranslate } from '#i18n/useTranslate';
import type { UnixMs } from '#records/units';
import type { TradeDesk } from './trade/useTradeDesk';

export interface OrderQuestion {
  readonly isOpen: boolean;
  readonly ask: (isOpen: boolean) => void;
  /** Last check of a yes. One that comes too late closes the question, and the user gets a toast. */
  readonly isInTime: () => boolean;
}

type Market = Pick<TradeDesk, 'exchange' | 'livePrice' | 'hold'>;

/**
 * The question whether to send an order. The order's figures stay while it is open, and its leverage doesn't rise. It is
 * withdrawn if the exchange changes or the price is lost. `isSent` says that the order has left already.
 */
export function useOrderQuestion(
  { exchange, livePrice, hold }: Market,
  leverage: number,
  isSent = false,
): OrderQuestion {
  const t = useTranslate();
  const [opened, setOpened] = useState<{ readonly exchange: string; readonly at: UnixMs } | null>(null);
  const isElsewhere = opened !== null && opened.exchange !== exchange;
  // After a sleep the price is lost, and comes back as another one.
  const isWithdrawn = opened !== null && !isSent && (isElsewhere || !(livePrice > 0));

  function ask(isOpen: boolean): void {
    setOpened(isOpen ? { exchange, at: Date.now() } : null);
    hold(isOpen ? leverage : null);
    // Another device may have switched the exchange.
    if (isOpen) queryClient.invalidateQueries({ queryKey: profileQuery().queryKey });
  }
  const withdraw = useEffectEvent(() => {
    ask(false);
    toast.warning(
      isElsewhere
        ? t('orderPanel.exchangeChanged', { exchange: exchangeDisplayName(exchange) })
        : t('orderPanel.orderHeldUp'),
    );
  });
  useEffect(() => {
    if (isWithdrawn) withdraw();
  }, [isWithdrawn]);
  return {
    isOpen: opened !== null && !isWithdrawn,
    ask,
    isInTime() {
      const isStillTrue = opened !== null && isInTime(Number(opened.at), QUESTION_LIMIT_MS);
      if (!isStillTrue) ask(false);
      return isStillTrue;
    },
  };
}
