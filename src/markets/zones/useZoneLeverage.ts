/*
 * Caps the user's default leverage by what the zone's own stop allows. The symbol, side and bounds
 * lead to a market range, the range to an entry with its stop, and the distance between the two to
 * the cap.
 */
import { preferredExchange } from '#core/data/preferredExchange';
import { riskOverridesQuery, USUAL_LEVERAGE } from '#core/data/risk';
import { useMarketRange } from '#core/data/trading/useMarketRange';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { entryInBand } from '#engines/orders/entryInBand';
import { safeCap, wayToStop } from '#engines/orders/safeLeverage';
import { toDirection } from '#records/units';
import type { FeedZone } from './feedZones';

/** Leverage for a zone: the user's own, as far as the stop comes before the liquidation. Undefined while loading. */
export function useZoneLeverage({ symbol, direction: side, zone_low, zone_high }: FeedZone): number | undefined {
  const exchange = useLiveValue(preferredExchange);
  const { data: own } = useServiceQuery(riskOverridesQuery());
  const direction = toDirection(side);
  // Asks for the range at the middle of the zone: bounds of 100 and 104 give 102.
  const range = useMarketRange({ pair: symbol, exchange, direction }, (zone_low + zone_high) / 2);
  const entry = entryInBand(symbol, direction, { low: zone_low, high: zone_high }, range);
  // A default of null means the usual leverage, while overrides that haven't arrived give
  // undefined. With a default of 20 and a cap of 12 the result is 12.
  return own && entry
    ? Math.min(own.default_leverage ?? USUAL_LEVERAGE, safeCap(wayToStop(entry.farthest, entry.stop)))
    : undefined;
}
