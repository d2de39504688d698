import { useState } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import type { TypedNumber } from '#base/TypedNumber';
import { tickerQuery } from '#core/data/market';
import { lookUp } from '#core/query/lookUp';
import { queryClient } from '#core/query/queryClient';
import { isFarOff } from '#engines/orders/isFarOff';

/**
 * Refuses prices that are about a hundred times off the market, because "65.000" is read as 65. They are checked when
 * they are sent, since every price begins with a single digit. A change of `draft` clears the refusal.
 */
export function useFarOff(draft: object) {
  const [refused, setRefused] = useState<{ readonly draft: object; readonly market: number } | null>(null);
  const [isLooking, setLooking] = useState(false);

  /** Accepts every price if the market price is unknown. */
  async function refuses(prices: readonly TypedNumber[], pair: string | null, exchange: string): Promise<boolean> {
    if (!pair || prices.length === 0) return false;
    setLooking(true);
    const ticker = await lookUp(queryClient.fetchQuery(tickerQuery(pair, exchange)));
    setLooking(false);
    const market = numberOrNull(ticker?.last_price) ?? 0;
    const isRefused = prices.some((typed) => typeof typed === 'number' && isFarOff(typed, market));
    if (isRefused) setRefused({ draft, market });
    return isRefused;
  }
  return {
    refuses,
    isLooking,
    /** For `PriceField`. */
    market: refused?.draft === draft ? refused.market : 0,
  };
}
