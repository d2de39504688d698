/*
 * Turns a grid's stop loss, trailing levels, floor and liquidation into prices to mark beside its
 * levels. `gridGuides` joins the stops, then the trailing levels with the floor, then the
 * liquidation, and leaves out what is switched off or doesn't apply to the direction. The range
 * must be positive and the count above 0, because a ratio is taken from them; `gridEstimates` asks
 * for guides only if the grid has levels.
 */
import { isPositive } from '#base/isPositive';
import type { GridSettings } from './gridChoices';

/** A price beside the grid's levels at which something happens. */
export interface GridGuide {
  readonly price: number;
  readonly role: 'stop' | 'trailing' | 'floor' | 'liquidation';
  /** For neutral grids only: the long or the short side. */
  readonly side?: 'L' | 'S';
}

type Guided = Pick<GridSettings, 'direction' | 'stopLoss' | 'trailingUp' | 'trailingDown' | 'floor'>;

function stops({ direction, stopLoss }: Guided, low: number, high: number): readonly GridGuide[] {
  // A fraction of 0 means no stop. Otherwise 0.1 on a range from 100 to 121 gives 90 below and
  // 133.1 above.
  if (!isPositive(Number(stopLoss))) return [];
  const below: GridGuide = { role: 'stop', price: low * (1 - Number(stopLoss)) };
  const above: GridGuide = { role: 'stop', price: high * (1 + Number(stopLoss)) };
  if (direction === 'neutral')
    return [
      { ...below, side: 'L' },
      { ...above, side: 'S' },
    ];
  return [direction === 'short' ? above : below];
}

/** Levels that a grid would add to follow the price. Only long ones do. */
function trail({ direction, trailingUp, trailingDown, floor }: Guided, low: number, high: number, count: number) {
  if (direction !== 'long') return [];
  // From 100 to 121 in 2 grids the ratio is 1.1, so one level down is 90.91, and two levels up are
  // 133.1 and 146.41.
  const ratio = (high / low) ** (1 / count);
  const steps = (levels: number, priceAt: (step: number) => number) =>
    Array.from({ length: levels }, (_, index): GridGuide => ({ role: 'trailing', price: priceAt(index + 1) }));
  const guides = [
    ...steps(trailingDown, (step) => low / ratio ** step),
    ...steps(trailingUp, (step) => high * ratio ** step),
  ];
  return trailingDown > 0 && isPositive(floor) ? [...guides, { role: 'floor', price: floor } as const] : guides;
}

export const gridGuides = (
  settings: Guided,
  { low, high, count }: { readonly low: number; readonly high: number; readonly count: number },
  liquidation: number | null,
): readonly GridGuide[] => [
  ...stops(settings, low, high),
  ...trail(settings, low, high, count),
  ...(liquidation === null ? [] : [{ role: 'liquidation', price: liquidation } as const]),
];
