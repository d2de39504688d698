import { useState } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import type { TypedNumber } from '#base/TypedNumber';
import { tickerQuery } from '#core/data/market';
import { isUnanswered } from '#core/http/readApiError';
import { lookUp } from '#core/query/lookUp';
import { queryClient } from '#core/query/queryClient';
import { toast } from '#core/stores/toastStore';
import { isFarOff } from '#engines/orders/isFarOff';
import { translate } from '#i18n/catalogue';

/** The ticker, or an empty one if the service refuses: it may still know the pair by the name that the user typed. */
const tickerOf = (pair: string, exchange: string) =>
  queryClient.ensureQueryData(tickerQuery(pair, exchange)).catch((error) => {
    if (isUnanswered(error)) throw error;
    return { last_price: null };
  });

/**
 * Refuses prices that are about a hundred times off the market, because "65.000" is read as 65. They are checked when
 * they are sent, since every price begins with a single digit. A change of `draft` clears the refusal.
 */
export function useFarOff(draft: object) {
  const [refused, setRefused] = useState<{ readonly draft: object; readonly market: number } | null>(null);
  const [isLooking, setLooking] = useState(false);

  /**
   * Returns the market price that typed prices were compared with; 0 if there is none. Null if they are refused, or if
   * the service does not answer: the user has been told then.
   */
  async function check(prices: readonly TypedNumber[], pair: string | null, exchange: string): Promise<number | null> {
    if (!pair || prices.length === 0) return 0;
    setLooking(true);
    const ticker = await lookUp(tickerOf(pair, exchange));
    setLooking(false);
    if (!ticker) {
      toast.warning(translate('confirmDanger.notKnown'));
      return null;
    }
    const market = numberOrNull(ticker.last_price) ?? 0;
    const isRefused = prices.some((typed) => typeof typed === 'number' && isFarOff(typed, market));
    if (isRefused) setRefused({ draft, market });
    return isRefused ? null : market;
  }
  return {
    check,
    isLooking,
    /** For `PriceField`. */
    market: refused?.draft === draft ? refused.market : 0,
  };
}
