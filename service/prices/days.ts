import { type Bar, reach } from './bar';
import type { Pair } from './pairs';
import { randomFrom, seedOf, swing } from './random';

/** What all coins share on a day: a common direction, and how nervous the market is. */
interface MarketDay {
  readonly move: number;
  readonly nerves: number;
}

function createMarket(): (day: number) => MarketDay {
  const random = randomFrom(seedOf('market'));
  const days: MarketDay[] = [];
  let tension = 0;
  let trend = 0;
  return function marketOn(day) {
    for (;;) {
      const known = days[day];
      if (known) return known;
      tension = 0.93 * tension + 0.17 * swing(random);
      trend = 0.95 * trend + 0.06 * swing(random);
      days.push({ move: trend + swing(random), nerves: Math.exp(tension) });
    }
  };
}
const marketOn = createMarket();

/** How much of a coin's movement is the market's. */
const TOGETHER = 0.75;
const ALONE = Math.sqrt(1 - TOGETHER ** 2);
/** The daily pull back towards the usual price, which keeps a path of years near real magnitudes. */
const PULL = 0.005;

/** A pair's days since the beginning, one after the other and without an end. */
export function createDays(pair: Pair): (day: number) => Bar {
  const random = randomFrom(seedOf(pair.symbol));
  const days: Bar[] = [];
  const step = 10 ** -pair.priceDecimals;
  let price = pair.usualPrice;

  function nextDay(): Bar {
    const { move, nerves } = marketOn(days.length);
    const spread = pair.dailyMove * nerves;
    const own = TOGETHER * move + ALONE * swing(random);
    const close = price * Math.exp(spread * own - PULL * Math.log(price / pair.usualPrice));
    const high = Math.max(price, close) + reach(price, close, price * spread, random);
    const low = Math.min(price, close) * Math.exp(-reach(0, Math.log(close / price), spread, random));
    const dollars = pair.dailyMillions * 1e6 * nerves * Math.exp(0.3 * Math.abs(own) + 0.2 * swing(random));
    const bar: Bar = {
      open: days.at(-1)?.close ?? Math.round(price / step),
      high: Math.round(high / step),
      low: Math.round(low / step),
      close: Math.round(close / step),
      volume: Math.round((dollars / price) * 10 ** pair.quantityDecimals),
    };
    price = close;
    return bar;
  }

  return function dayAt(day) {
    while (days.length <= day) days.push(nextDay());
    const bar = days[day];
    if (!bar) throw new RangeError('That is before the first price');
    return bar;
  };
}
