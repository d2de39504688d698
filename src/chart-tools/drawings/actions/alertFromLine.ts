import type { NewAlert } from '#records/alerts';
import { toDecimalText } from '#records/units';

/** So near to the line, in parts of the price, nobody can say from which side the price will come. */
const TOO_NEAR = 0.0001;

interface Line {
  readonly pair: string;
  readonly exchange: string;
  readonly price: number;
}

/** The alert that goes off when the price gets to a line, or the text that says why there can be none. */
export function alertFromLine({ pair, exchange, price }: Line, livePrice: number | null): NewAlert | string {
  if (!livePrice || livePrice <= 0) return 'drawingTools.alertNeedPrice';
  if (Math.abs(price - livePrice) <= livePrice * TOO_NEAR) return 'drawingTools.alertLineOnPrice';
  return {
    type: 'price',
    pair,
    exchange,
    direction: price > livePrice ? 'above' : 'below',
    target_price: toDecimalText(price),
    delivery_channels: ['telegram'],
  };
}
