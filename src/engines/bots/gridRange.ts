import { numberOrNull } from '#base/numberOrNull';
import { roundDecimal } from '#base/roundDecimal';
import { entryPriceDecimals } from '#engines/orders/entryPriceDecimals';
import type { SuggestedRange } from '#records/gridBots';
import type { GridFacts } from './GridFacts';
import type { GridBounds, GridChoices } from './gridChoices';

const [LEAST_MULTIPLE, MOST_MULTIPLE] = [1, 10];
/** Lower end as a share of the price, if the range would otherwise reach 0. */
const LOWEST_SHARE = 0.5;
/** Distance to either side of the price, as a share of it, if the service has no range for the pair. */
const USUAL_REACH = 0.08;

const NOWHERE: GridBounds = { low: null, high: null };

/** Rounds a price to the decimals that orders have at this price. */
export const tidyPrice = (price: number): number => roundDecimal(price, entryPriceDecimals(price));

const bounds = (low: number, high: number): GridBounds => ({ low: tidyPrice(low), high: tidyPrice(high) });

/** Whether a range of any width can be calculated. The service may send a range without the pair's ATR. */
export const knowsMoves = (answer: GridFacts['range']): boolean => Boolean(answer && rangeByMoves(answer, 1));

/** A range that reaches `multiple` times the ATR to either side of the price. */
function rangeByMoves({ atr, current }: SuggestedRange, multiple: number): GridBounds | null {
  const [move, price] = [numberOrNull(atr) ?? 0, numberOrNull(current) ?? 0];
  if (!(move > 0 && price > 0)) return null;
  const width = move * Math.min(MOST_MULTIPLE, Math.max(LEAST_MULTIPLE, multiple));
  return bounds(price > width ? price - width : price * LOWEST_SHARE, price + width);
}

function rangeOfService({ low, high }: SuggestedRange): GridBounds | null {
  const [from, to] = [numberOrNull(low) ?? 0, numberOrNull(high) ?? 0];
  return from > 0 && to > from ? { low: from, high: to } : null;
}

type Chosen = Pick<GridChoices, 'bounds' | 'earlier'>;
type Answers = Pick<GridFacts, 'range' | 'firstPrice'>;

/**
 * Range of a grid: typed by the user, or from the service's data about the pair. `multiple` is the distance from the
 * price to each end, in ATR; null takes the service's own range.
 */
export function gridRange(
  { bounds: own, earlier }: Chosen,
  { range: answer, firstPrice }: Answers,
  multiple: number | null,
) {
  const suggested = answer ? (multiple !== null && rangeByMoves(answer, multiple)) || rangeOfService(answer) : null;
  const around = firstPrice ? bounds(firstPrice * (1 - USUAL_REACH), firstPrice * (1 + USUAL_REACH)) : NOWHERE;
  // While the answer is loading, only the range of the former timeframe may stand in.
  const other = suggested ?? earlier ?? (answer === null ? around : NOWHERE);
  const isByHand = (own?.low ?? own?.high ?? null) !== null;
  return {
    bounds: { low: own?.low ?? other.low, high: own?.high ?? other.high },
    basis: isByHand ? ('hand' as const) : suggested && ('moves' as const),
  };
}
