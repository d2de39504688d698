import { useEffect, useEffectEvent, useState } from 'react';
import { QUESTION_LIMIT_MS } from '#base/timeLimits';
import { isInTime } from '#blocks/orders/isInTime';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { toast } from '#core/stores/toastStore';
import { useTranslate } from '#i18n/useTranslate';
import type { UnixMs } from '#records/units';
import type { TradeDesk } from './trade/useTradeDesk';

export interface OrderQuestion {
  readonly isOpen: boolean;
  readonly ask: (isAsked: boolean) => void;
  /** A last look at the yes: one that comes too late closes the question, and the user is told. */
  readonly isInTime: () => boolean;
}

type Market = Pick<TradeDesk, 'exchange' | 'livePrice' | 'hold'>;

/**
 * Whether the user is asked about an order. Meanwhile its figures stand still; and it is an order for the exchange on
 * which it was asked about and for the market of then, or none. `isSent` says that it is already one.
 */
export function useOrderQuestion({ exchange, livePrice, hold }: Market, isSent = false): OrderQuestion {
  const t = useTranslate();
  const [asked, setAsked] = useState<{ readonly exchange: string; readonly at: UnixMs } | null>(null);
  const isElsewhere = asked !== null && asked.exchange !== exchange;
  // The price is lost after a sleep, and comes back as another one.
  const isWithdrawn = isElsewhere || (asked !== null && !isSent && !(livePrice > 0));

  function ask(isAsked: boolean): void {
    setAsked(isAsked ? { exchange, at: Date.now() } : null);
    hold(isAsked);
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
    isOpen: asked !== null && !isWithdrawn,
    ask,
    isInTime() {
      const isStillTrue = asked !== null && isInTime(Number(asked.at), QUESTION_LIMIT_MS);
      if (!isStillTrue) ask(false);
      return isStillTrue;
    },
  };
}
