import { isPositive } from '#base/isPositive';
import type { TypedNumber } from '#base/TypedNumber';
import { isFarOff } from '#engines/orders/isFarOff';
import type { Reason } from '#engines/orders/refusalOf';
import type { GridBounds, GridSettings } from './gridChoices';
import { LEAST_GRIDS, MOST_GRIDS } from './gridSizing';

export const MOST_CAPITAL = 10_000;
export const MOST_LEVERAGE = 125;
export const [LEAST_MULTIPLIER, MOST_MULTIPLIER] = [1.05, 2];

interface TypedRange extends GridBounds {
  readonly gridCount: TypedNumber;
}

interface Market {
  readonly price: number | null;
  /** Undefined while a range for the pair is loading. */
  readonly range: unknown;
}

export type GridFaults = {
  readonly [Field in 'low' | 'high' | 'gridCount' | 'capital' | 'leverage' | 'multiplier' | 'entryPrice' | 'floor']?:
    | Reason
    | undefined;
};

function between(typed: TypedNumber, min: number, max: number, isWhole = false): Reason | undefined {
  const isRight = typeof typed === 'number' && typed >= min && typed <= max && !(isWhole && typed % 1);
  const key = isWhole ? 'gridBuilder.faultWhole' : 'gridBuilder.faultLimits';
  return isRight ? undefined : { key, values: { min: String(min), max: String(max) } };
}

export function rangeFaults({ low, high, gridCount }: TypedRange, { price: now, range }: Market): GridFaults {
  const isMissing = range !== undefined;
  const bound = (price: TypedNumber) =>
    price === null && isMissing ? { key: 'gridBuilder.faultNoRange' } : priceFault(price, now);
  const isUpsideDown = isPositive(low) && isPositive(high) && low >= high;
  return {
    low: bound(low),
    high: bound(high) ?? (isUpsideDown ? { key: 'gridBuilder.faultRange' } : undefined),
    gridCount: between(gridCount, LEAST_GRIDS, MOST_GRIDS, true),
  };
}

/** "65,000" that was read as 65 is not a price of this pair. */
const priceFault = (price: TypedNumber, now: number | null): Reason | undefined =>
  price === null || (isPositive(price) && !isFarOff(price, now ?? 0)) ? undefined : { key: 'gridBuilder.faultPrice' };

/**
 * Mistakes in what was typed, by field. Values are not corrected silently, because the click that leaves a field may be
 * the one on "Deploy".
 */
export const gridFaults = (typed: TypedRange & GridSettings, market: Market): GridFaults => ({
  ...rangeFaults(typed, market),
  capital: between(typed.capital, 1, MOST_CAPITAL),
  leverage: typed.leverage === null ? undefined : between(typed.leverage, 1, MOST_LEVERAGE, true),
  entryPrice: priceFault(typed.entryPrice, market.price),
  // A hidden field can't be wrong.
  multiplier: typed.allocation === 'custom' ? between(typed.multiplier, LEAST_MULTIPLIER, MOST_MULTIPLIER) : undefined,
  floor: typed.direction === 'long' && typed.trailingDown > 0 ? priceFault(typed.floor, market.price) : undefined,
});
