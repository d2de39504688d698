import { roundDecimal } from '#base/roundDecimal';
import { chartDecimals } from '#core/format/chartPrices';
import type { NewAlert } from '#records/alerts';
import { toDecimalText } from '#records/units';

/** Within this part of the price, nobody can tell from which side the price will reach the line. */
const TOO_NEAR = 0.0001;

interface Line {
  readonly pair: string;
  readonly exchange: string;
  readonly price: number;
}

/** An alert for the price on a line's label, or the key of the text that says why there can be none. */
export function alertFromLine({ pair, exchange, price }: Line, livePrice: number | null): NewAlert | string {
  if (!livePrice || livePrice <= 0) return 'drawingTools.alertNeedPrice';
  const labelled = (value: number) => roundDecimal(value, chartDecimals(livePrice));
  const isOnPrice = Math.abs(price - livePrice) <= livePrice * TOO_NEAR || labelled(price) === labelled(livePrice);
  if (isOnPrice) return 'drawingTools.alertLineOnPrice';
  return {
    type: 'price',
    pair,
    exchange,
    direction: price > livePrice ? 'above' : 'below',
    target_price: toDecimalText(labelled(price)),
    delivery_channels: ['telegram'],
  };
}
