import { useState } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { entryPriceDecimals } from '#engines/orders/entryPriceDecimals';
import type { ComputeSlRequest } from '#records/trading';
import { toDecimalText } from '#records/units';
import { computeSlQuery } from './orders';

type Market = Pick<ComputeSlRequest, 'pair' | 'exchange' | 'direction'>;

/**
 * Average range of a market near `price`. Undefined while loading, null if the service can't tell: a size that is
 * calculated without it may be many times too large. Nothing is requested for a price of 0.
 */
export function useMarketRange(market: Market, price: number): number | null | undefined {
  // Keeps the first price: the range hardly changes with it. Requested for each typed one, it would never be known.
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
  return isPriced && isPending ? undefined : numberOrNull(data?.atr) || null;
}
