import type { Candle, Ticker } from '#records/market';
import { type TimeframeCode, toFraction, toMs, toSeconds, type UnixMs, type UnixSeconds } from '#records/units';
import type { Bar } from './bar';
import { HISTORY_START } from './days';
import { fundingRate, nextFunding } from './funding';
import { courseOf } from './PriceCourse';
import { PricePath } from './PricePath';
import { PAIRS, type Pair } from './pairs';
import { barEnd, barStart, DAY } from './timeframes';
import { tradedUntil } from './tradedUntil';

export type Prices = ReturnType<typeof createPrices>;

/** Two levels around a price. */
export interface Band {
  readonly low: number;
  readonly high: number;
}

/** Every price of the service, as it is at the clock's time: what lies ahead is never told. */
export function createPrices(clock: () => UnixMs) {
  const paths = new Map(PAIRS.map((pair) => [pair.symbol, new PricePath(courseOf(pair))]));
  const now = (): UnixSeconds => toSeconds(clock());

  /** Every exchange follows the one path of its coin. */
  function pathOf(pair: Pair): PricePath {
    const path = paths.get(pair.symbol);
    if (!path) throw new RangeError(`No prices for ${pair.symbol}`);
    return path;
  }

  /** All that happened between two moments, both included, but never beyond now. */
  function between(pair: Pair, from: UnixSeconds, to: UnixSeconds): Candle {
    const end = Math.min(to, now()) + 1;
    const before = tradedUntil(pair, from);
    return toCandle(pair, from, pathOf(pair).between(from, end), tradedUntil(pair, end) - before);
  }

  /** The price at a moment; the last one without it. Positions are marked at it too. */
  function priceOf(pair: Pair, time: UnixSeconds = now()): number {
    return (pathOf(pair).closeOf(Math.min(time, now())) + pair.premium) / 10 ** pair.priceDecimals;
  }

  /** The first second after one and up to another that took the price down to `low` or up to `high`. */
  function firstBeyond(pair: Pair, { low, high }: Band, after: UnixSeconds, to: UnixSeconds): UnixSeconds | null {
    const steps = 10 ** pair.priceDecimals;
    // A level between two steps is reached with the step beyond it. The margin takes in what the product is off by.
    const [lowest, highest] = [Math.floor(low * steps + 1e-6), Math.ceil(high * steps - 1e-6)];
    const { premium } = pair;
    return pathOf(pair).firstBeyond(lowest - premium, highest - premium, after + 1, Math.min(to, now()) + 1);
  }

  /** Oldest first. The newest bar is the one that holds `until`, or the one that is growing now. */
  function candles(pair: Pair, tf: TimeframeCode, limit: number, until: UnixSeconds = now()): Candle[] {
    const starts: UnixSeconds[] = [];
    let start = barStart(tf, Math.min(until, now()));
    while (start >= HISTORY_START && starts.length < limit) {
      starts.push(start);
      start = barStart(tf, start - 1);
    }
    return starts.reverse().map((each) => between(pair, each, barEnd(tf, each) - 1));
  }

  function ticker(pair: Pair): { readonly [Figure in keyof Ticker]-?: number } {
    const time = now();
    const day = between(pair, time + 1 - DAY, time);
    const last = day.close;
    const funding = fundingRate(pair, time);
    const step = 10 ** -pair.priceDecimals;
    return {
      last_price: last,
      mark_price: last,
      // Longs pay while the contract costs more than the coin itself.
      index_price: rounded(last / (1 + toFraction(funding)), pair.priceDecimals),
      price_24h_pct: rounded((last / day.open - 1) * 100, 2),
      high_24h: day.high,
      low_24h: day.low,
      turnover_24h: rounded((day.volume * (day.high + day.low + last)) / 3, 0),
      open_interest: rounded((pair.dailyMillions * 6e5) / pair.usualPrice, pair.quantityDecimals),
      funding_rate: funding,
      next_funding_time: toMs(nextFunding(time)),
      bid_price: last,
      ask_price: rounded(last + step, pair.priceDecimals),
      mmr: pair.maintenanceRate,
    };
  }

  /** Moves a pair's price; from now on it goes its way from there. */
  function setPrice(pair: Pair, price: number): void {
    pathOf(pair).moveTo(Math.max(Math.round(price * 10 ** pair.priceDecimals) - pair.premium, 1), now());
  }

  function reset(): void {
    for (const path of paths.values()) path.forgetMoves();
  }

  return { now, between, priceOf, firstBeyond, candles, ticker, setPrice, reset };
}

function toCandle(pair: Pair, time: UnixSeconds, bar: Bar, volume: number): Candle {
  const steps = 10 ** pair.priceDecimals;
  return {
    time,
    open: (bar.open + pair.premium) / steps,
    high: (bar.high + pair.premium) / steps,
    low: (bar.low + pair.premium) / steps,
    close: (bar.close + pair.premium) / steps,
    volume: volume / 10 ** pair.quantityDecimals,
  };
}

const rounded = (value: number, decimals: number) => Math.round(value * 10 ** decimals) / 10 ** decimals;
