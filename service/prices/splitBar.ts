import { type Bar, reach } from './bar';
import { type Random, swing } from './random';

/** The price range of a random walk is about this many times its spread. */
const RANGE_BY_SPREAD = 1.6;

/**
 * Parts that add up to the bar: they begin at its open, end at its close, reach its high and its low, never go beyond,
 * and share its volume. Each begins where the one before ended.
 */
export function splitBar(bar: Bar, count: number, random: Random): Bar[] {
  const shares = sharesOf(count, random);
  const parts = fitInto(bar, sketch(bar, shares, random));

  let open = bar.open;
  let shared = 0;
  let traded = 0;
  return parts.map((part, i) => {
    const isLast = i === count - 1;
    const close = isLast ? bar.close : part.close;
    shared += part.share;
    const volume = (isLast ? bar.volume : Math.round(bar.volume * shared)) - traded;
    const whole = { open, high: part.high, low: part.low, close, volume };
    open = close;
    traded += volume;
    return whole;
  });
}

/** What part of the movement and of the trades falls into each part; busy times come in clusters. */
function sharesOf(count: number, random: Random): number[] {
  let mood = 0;
  const weights = Array.from({ length: count }, () => {
    mood = 0.7 * mood + 0.4 * swing(random);
    return Math.exp(mood);
  });
  const sum = weights.reduce((total, weight) => total + weight);
  return weights.map((weight) => weight / sum);
}

interface Sketch {
  readonly share: number;
  readonly high: number;
  readonly low: number;
  readonly close: number;
}

/** A random walk from the bar's open to its close that turns back where it would leave the bar. */
function sketch({ open, high, low, close }: Bar, shares: readonly number[], random: Random): Sketch[] {
  const spread = (high - low) / RANGE_BY_SPREAD;
  let strayed = 0;
  const steps = shares.map((share) => {
    strayed += spread * Math.sqrt(share) * swing(random);
    return { share, strayed };
  });
  const within = (distance: number, room: number) => (distance > room ? room * random() : distance);
  let done = 0;
  let from = open;
  return steps.map((step) => {
    done += step.share;
    const straight = open + (close - open - strayed) * done + step.strayed;
    const turned = straight > high ? 2 * high - straight : straight < low ? 2 * low - straight : straight;
    const to = Math.min(Math.max(turned, low), high);
    const top = Math.max(from, to);
    const bottom = Math.min(from, to);
    const wick = spread * Math.sqrt(step.share);
    from = to;
    return {
      share: step.share,
      high: top + within(reach(top, bottom, wick, random), high - top),
      low: bottom - within(reach(top, bottom, wick, random), bottom - low),
      close: to,
    };
  });
}

/** Stretches what lies outside the bar's body until the outermost points meet its high and its low. */
function fitInto({ open, high, low, close }: Bar, parts: readonly Sketch[]): Sketch[] {
  const top = Math.max(open, close);
  const bottom = Math.min(open, close);
  const peak = parts.reduce((highest, part) => Math.max(highest, part.high), top);
  const dip = parts.reduce((lowest, part) => Math.min(lowest, part.low), bottom);
  const place = (price: number) => {
    if (price >= peak) return high;
    if (price <= dip) return low;
    if (price > top) return Math.round(top + ((price - top) * (high - top)) / (peak - top));
    if (price < bottom) return Math.round(bottom - ((bottom - price) * (bottom - low)) / (bottom - dip));
    return Math.round(price);
  };
  return parts.map(({ share, ...part }) => ({
    share,
    high: place(part.high),
    low: place(part.low),
    close: place(part.close),
  }));
}
