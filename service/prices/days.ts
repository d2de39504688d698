import { DAY } from '#base/durations';
import type { Bar } from './bar';
import { drawBar } from './drawBar';
import { marketTime } from './marketTime';
import type { Pair } from './pairs';
import { randomFrom, seedOf, swing } from './random';
import { HISTORY_START } from './timeframes';

/** Day at whose close every coin has its usual price. */
const USUAL_DAY = (Date.UTC(2027, 0, 1) / 1000 - HISTORY_START) / DAY;

/** Direction and volatility that all coins share on a day. */
interface MarketDay {
  readonly move: number;
  readonly variance: number;
}

function createMarket(): (day: number) => MarketDay {
  const random = randomFrom(seedOf('market'));
  const days: MarketDay[] = [];
  let trend = 0;
  let begun = marketTime(HISTORY_START);
  return function marketOn(day) {
    for (;;) {
      const known = days[day];
      if (known) return known;
      const ended = marketTime(HISTORY_START + (days.length + 1) * DAY);
      trend = 0.95 * trend + 0.05 * swing(random);
      days.push({ move: trend + swing(random), variance: (ended - begun) / DAY });
      begun = ended;
    }
  };
}
const marketOn = createMarket();

/** Correlation between a coin's daily moves and the market's. */
const TOGETHER = 0.75;
const ALONE = Math.sqrt(1 - TOGETHER ** 2);
/** Daily pull back towards the usual price, so that prices stay realistic over years. */
const PULL = 0.003;

/**
 * How far high and low can be beyond open and close, in units of the day's usual move. Hardly one day in ten thousand
 * would go further.
 */
const MOST_REACH = 2.2;

/** Daily bars of a pair, by the number of days since `HISTORY_START`. */
export function createDays(pair: Pair): (day: number) => Bar {
  const seed = seedOf(pair.symbol);
  const random = randomFrom(seed);
  const usual = pair.usualPrice * 10 ** pair.priceDecimals;
  /** Logarithm of the price at the end of each day, up to a constant. */
  const strays: number[] = [];
  const bars = new Map<number, Bar>();
  let stray = 0;

  function strayOn(day: number): number {
    while (strays.length <= day) {
      const { move, variance } = marketOn(strays.length);
      const spread = pair.dailyMove * Math.sqrt(variance);
      stray += spread * (TOGETHER * move + ALONE * swing(random)) - PULL * stray;
      strays.push(stray);
    }
    return day < 0 ? 0 : (strays[day] ?? 0);
  }

  const closeOf = (day: number) => Math.max(Math.round(usual * Math.exp(strayOn(day) - strayOn(USUAL_DAY))), 1);

  function makeDay(day: number): Bar {
    const [open, close] = [closeOf(day - 1), closeOf(day)];
    const spread = pair.dailyMove * Math.sqrt(marketOn(day).variance) * open;
    const bounds = {
      high: Math.round(Math.max(open, close) + MOST_REACH * spread),
      low: Math.max(Math.round(Math.min(open, close) - MOST_REACH * spread), 1),
      isHighReached: false,
      isLowReached: false,
    };
    return drawBar(open, close, spread ** 2, bounds, randomFrom(seed, day));
  }

  return function dayAt(day) {
    if (day < 0) throw new RangeError('That is before the first price');
    const bar = bars.get(day) ?? makeDay(day);
    bars.set(day, bar);
    return bar;
  };
}
