import { type Bar, reach } from './bar';
import { type Random, swing } from './random';

/**
 * The price range of a random walk is 1.6 times its spread. A little more keeps seconds, which lie many splits below
 * their day, from being wilder than it.
 */
const RANGE_BY_SPREAD = 1.8;

/**
 * Parts that add up to the bar: they begin at its open, end at its close, reach its high and its low, never go beyond,
 * and share its volume. Each begins where the one before ended.
 */
export function splitBar(bar: Bar, count: number, random: Random): Bar[] {
  const shares = sharesOf(count, random);
  const { highs, lows, closes } = sketch(bar, shares, random);
  const place = placeWithin(bar, Math.max(...highs), Math.min(...lows));

  let open = bar.open;
  let shared = 0;
  let traded = 0;
  return closes.map((end, i) => {
    const isLast = i === count - 1;
    const close = isLast ? bar.close : place(end);
    shared += shares[i] ?? 0;
    const volume = (isLast ? bar.volume : Math.round(bar.volume * shared)) - traded;
    const part = { open, high: place(highs[i] ?? end), low: place(lows[i] ?? end), close, volume };
    open = close;
    traded += volume;
    return part;
  });
}

/** What part of the movement and of the trades falls into each part; busy times come in clusters. */
function sharesOf(count: number, random: Random): number[] {
  let mood = 0;
  let sum = 0;
  const weights: number[] = [];
  while (weights.length < count) {
    mood = 0.7 * mood + 0.4 * swing(random);
    const weight = Math.exp(mood);
    sum += weight;
    weights.push(weight);
  }
  return weights.map((weight) => weight / sum);
}

/** A random walk from the bar's open to its close that turns back where it would leave the bar. */
function sketch({ open, high, low, close }: Bar, shares: readonly number[], random: Random) {
  const spread = (high - low) / RANGE_BY_SPREAD;
  let strayed = 0;
  const strays = shares.map((share) => {
    strayed += spread * Math.sqrt(share) * swing(random);
    return strayed;
  });
  const within = (distance: number, room: number) => (distance > room ? room * random() : distance);
  const highs: number[] = [];
  const lows: number[] = [];
  let done = 0;
  let from = open;
  const closes = shares.map((share, i) => {
    done += share;
    const straight = open + (close - open - strayed) * done + (strays[i] ?? 0);
    const turned = straight > high ? 2 * high - straight : straight < low ? 2 * low - straight : straight;
    const to = Math.min(Math.max(turned, low), high);
    const top = Math.max(from, to);
    const bottom = Math.min(from, to);
    const wick = spread * Math.sqrt(share);
    highs.push(top + within(reach(top, bottom, wick, random), high - top));
    lows.push(bottom - within(reach(top, bottom, wick, random), bottom - low));
    from = to;
    return to;
  });
  return { highs, lows, closes };
}

/** Stretches what lies outside the bar's body until the outermost points meet its high and its low. */
function placeWithin({ open, high, low, close }: Bar, highest: number, lowest: number): (price: number) => number {
  const top = Math.max(open, close);
  const bottom = Math.min(open, close);
  const peak = Math.max(highest, top);
  const dip = Math.min(lowest, bottom);
  return (price) => {
    if (price >= peak) return high;
    if (price <= dip) return low;
    if (price > top) return Math.round(top + ((price - top) * (high - top)) / (peak - top));
    if (price < bottom) return Math.round(bottom - ((bottom - price) * (bottom - low)) / (bottom - dip));
    return Math.round(price);
  };
}
