import { numberOrNull } from '#base/numberOrNull';
import { roundDecimal } from '#base/roundDecimal';
import { entryPriceDecimals } from '#engines/orders/entryPriceDecimals';
import type { SuggestedRange } from '#records/gridBots';
import type { GridFacts } from './GridFacts';
import type { GridBounds, GridChoices } from './gridChoices';

const [LEAST_MULTIPLE, MOST_MULTIPLE] = [1, 10];
/** Where a range of that width would go below nothing. */
const LOWEST_SHARE = 0.5;
/** To either side of a price, when nobody knows how far the pair usually moves. */
const USUAL_REACH = 0.08;

const NOWHERE: GridBounds = { low: null, high: null };

/** Without the digits that nobody would type. */
export const tidyPrice = (price: number): number => roundDecimal(price, entryPriceDecimals(price));

const bounds = (low: number, high: number): GridBounds => ({ low: tidyPrice(low), high: tidyPrice(high) });

/** Whether a range can be as wide as somebody wants: the service may tell one without saying how far the pair moves. */
export const knowsMoves = (said: GridFacts['range']): boolean => Boolean(said && rangeByMoves(said, 1));

/** So many times as far to either side of the price as its bars usually reach. */
function rangeByMoves({ atr, current }: SuggestedRange, multiple: number): GridBounds | null {
  const [move, price] = [numberOrNull(atr) ?? 0, numberOrNull(current) ?? 0];
  if (!(move > 0 && price > 0)) return null;
  const width = move * Math.min(MOST_MULTIPLE, Math.max(LEAST_MULTIPLE, multiple));
  return bounds(price > width ? price - width : price * LOWEST_SHARE, price + width);
}

function rangeAsSaid({ low, high }: SuggestedRange): GridBounds | null {
  const [from, to] = [numberOrNull(low) ?? 0, numberOrNull(high) ?? 0];
  return from > 0 && to > from ? { low: from, high: to } : null;
}

type Chosen = Pick<GridChoices, 'bounds' | 'earlier'>;
type Said = Pick<GridFacts, 'range' | 'firstPrice'>;

/**
 * The range of a grid: by hand, or what the service says of the pair. `multiple` is for a range of one's own width; null
 * takes the service's.
 */
export function gridRange(
  { bounds: own, earlier }: Chosen,
  { range: said, firstPrice }: Said,
  multiple: number | null,
) {
  const suggested = said ? (multiple !== null && rangeByMoves(said, multiple)) || rangeAsSaid(said) : null;
  const around = firstPrice ? bounds(firstPrice * (1 - USUAL_REACH), firstPrice * (1 + USUAL_REACH)) : NOWHERE;
  // While the answer is on its way only the range of the timeframe before stands in for it.
  const other = suggested ?? earlier ?? (said === null ? around : NOWHERE);
  const isByHand = (own?.low ?? own?.high ?? null) !== null;
  return {
    bounds: { low: own?.low ?? other.low, high: own?.high ?? other.high },
    basis: isByHand ? ('hand' as const) : suggested && ('moves' as const),
  };
}
