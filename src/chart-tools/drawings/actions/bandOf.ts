import { roundDecimal } from '#base/roundDecimal';
import { chartDecimals } from '#core/format/chartPrices';
import type { TwoPointDrawing } from '#engines/drawings/Drawing';
import { toDecimalText } from '#records/units';

/** Lower and upper price of a rectangle, with the decimals that the chart shows for the upper one. */
export function bandOf({ p1, p2 }: Pick<TwoPointDrawing, 'p1' | 'p2'>) {
  const high = Math.max(p1, p2);
  const asText = (price: number) => toDecimalText(roundDecimal(price, chartDecimals(high)));
  return { low: asText(Math.min(p1, p2)), high: asText(high) };
}
