import { priceOrNull } from '#core/data/tickerFreshness';
import { useTicker } from '#core/realtime/useTicker';
import type { Position } from '#records/trading';

/** The price that a position is valued by now; what the service said last while the market is silent. */
export function useLiveMark({ pair, exchange, mark_price }: Position): number | null {
  return priceOrNull(useTicker(pair, exchange)?.mark_price) ?? priceOrNull(mark_price);
}
