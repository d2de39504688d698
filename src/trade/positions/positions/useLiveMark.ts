import { priceOrNull } from '#core/data/tickerFreshness';
import { useTicker } from '#core/realtime/useTicker';
import type { Position } from '#records/trading';

/** Current mark price of a position. Without a live one, the last one from the service. */
export function useLiveMark({ pair, exchange, mark_price }: Position): number | null {
  return priceOrNull(useTicker(pair, exchange)?.mark_price) ?? priceOrNull(mark_price);
}
