import { entryInBand, type ZoneBand } from '#engines/orders/entryInBand';
import type { OrderTerms } from '#engines/orders/OrderTerms';
import { plannedEntry } from '#engines/orders/plannedEntry';
import type { PlannedOrder } from '#engines/orders/plannedOrder';
import type { Reason } from '#engines/orders/refusalOf';
import type { Direction } from '#records/units';
import { useMarketRange } from './useMarketRange';
import { usePlanned } from './useTradePreview';

interface Zone {
  readonly pair: string;
  readonly direction: Direction;
  /** Null until the zone is complete. */
  readonly band: ZoneBand | null;
}

interface PlannedZone {
  /** The order that the zone would become if its price came now. */
  readonly order: PlannedOrder;
  /** Why no zone can be sent, or null. Without the market's range neither stop nor safe leverage are known. */
  readonly refusal: Reason | null;
}

function missingRange(range: number | null | undefined, price: number): string | null {
  if (!(price > 0)) return 'orderPanel.valNoPrice';
  if (range === undefined) return 'orderPanel.valRangeLoading';
  return range === null ? 'orderPanel.valNoRange' : null;
}

/** Plans a zone, wherever it comes from. `price` is any price of its market, for the market's range. */
export function usePlannedZone({ pair, direction, band }: Zone, terms: OrderTerms, price: number): PlannedZone {
  const { exchange } = terms;
  const range = useMarketRange({ pair, exchange, direction }, price);
  const entry = band && range ? entryInBand(direction, band, range) : null;
  const refusal = terms.waitsFor ?? missingRange(range, price);
  return {
    order: usePlanned({ pair, exchange }, (preview) => plannedEntry(pair, entry, terms, preview)),
    refusal: refusal ? { key: refusal } : null,
  };
}
