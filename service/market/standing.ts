import type { Zone } from '#records/zones';
import type { Band } from '#service/prices/createPrices';
import { isInBand } from '#service/prices/nextEntry';

/** Position of a price relative to a band. `distance_pct` is positive if the band is above the price. */
export function standing(band: Band, price: number): Required<Pick<Zone, 'now_price' | 'distance_pct' | 'inside'>> {
  const edge = price < band.low ? band.low : Math.min(price, band.high);
  return {
    now_price: price,
    distance_pct: Math.round((edge / price - 1) * 1e4) / 100,
    inside: isInBand(band, price),
  };
}
