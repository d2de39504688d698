import type { ZoneBand } from '#engines/orders/entryInBand';
import { isUnclearPrice } from '#engines/orders/isUnclearPrice';
import { parseStrictDecimal } from '#engines/orders/parseStrictDecimal';
import type { ZoneForm } from './ZoneForm';

/** The typed band. Null until both ends are clear, even beside the market's price, and in order. */
export function typedBand({ zonaLow, zonaHigh }: ZoneForm, market = 0): ZoneBand | null {
  if (isUnclearPrice(zonaLow, market) || isUnclearPrice(zonaHigh, market)) return null;
  const [low, high] = [parseStrictDecimal(zonaLow, market), parseStrictDecimal(zonaHigh, market)];
  return low !== null && high !== null && low < high ? { low, high } : null;
}
