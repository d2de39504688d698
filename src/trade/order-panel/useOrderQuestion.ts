import { useEffect, useEffectEvent, useState } from 'react';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { toast } from '#core/stores/toastStore';
import { useTranslate } from '#i18n/useTranslate';
import type { TradeDesk } from './trade/useTradeDesk';

export interface OrderQuestion {
  readonly isOpen: boolean;
  readonly ask: (isAsked: boolean) => void;
}

/**
 * Whether the user is asked about an order. Meanwhile its figures stand still; and it is an order for the exchange on
 * which it was asked about, or none.
 */
export function useOrderQuestion({ exchange, hold }: Pick<TradeDesk, 'exchange' | 'hold'>): OrderQuestion {
  const t = useTranslate();
  const [askedFor, setAskedFor] = useState<string | null>(null);
  const isWithdrawn = askedFor !== null && askedFor !== exchange;

  function ask(isAsked: boolean): void {
    setAskedFor(isAsked ? exchange : null);
    hold(isAsked);
  }
  const withdraw = useEffectEvent(() => {
    ask(false);
    toast.warning(t('orderPanel.exchangeChanged', { exchange: exchangeDisplayName(exchange) }));
  });
  useEffect(() => {
    if (isWithdrawn) withdraw();
  }, [isWithdrawn]);
  return { isOpen: askedFor !== null && !isWithdrawn, ask };
}
