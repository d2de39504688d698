import { useState } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { computeSlQuery } from '#core/data/trading/orders';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { entryPriceDecimals } from '#engines/orders/entryPriceDecimals';
import type { ComputeSlRequest } from '#records/trading';
import { toDecimalText } from '#records/units';

type Market = Pick<ComputeSlRequest, 'pair' | 'exchange' | 'direction'>;

/**
 * How far a market moves on average, near that price. Undefined until the service has answered, null when it can't: a
 * size that is worked out without it may be many times too large. Without a price (0) nothing is asked.
 */
export function useMarketRange(market: Market, price: number): number | null | undefined {
  // It hardly changes with the price: asked for at each one, it would never be known while somebody types.
  const [at, setAt] = useState({ pair: market.pair, price });
  if (price > 0 && (at.pair !== market.pair || !(at.price > 0))) setAt({ pair: market.pair, price });
  const isPriced = price > 0 && at.pair === market.pair && at.price > 0;
  const { data, isPending } = useServiceQuery(
    computeSlQuery(
      isPriced
        ? { ...market, entry_price: toDecimalText(at.price, entryPriceDecimals(at.price)), atr_multiplier: '1.00' }
        : null,
    ),
  );
  return isPriced && isPending ? undefined : numberOrNull(data?.atr);
}
