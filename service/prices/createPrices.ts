import { DAY } from '#base/durations';
import type { Candle, Ticker } from '#records/market';
import { type TimeframeCode, toFraction, toMs, toSeconds, type UnixMs, type UnixSeconds } from '#records/units';
import type { Bar } from './bar';
import { fundingRate, nextFunding } from './funding';
import { openInterest } from './openInterest';
import { courseOf } from './PriceCourse';
import { PricePath } from './PricePath';
import type { Pair } from './pairs';
import { driftAt, seedOf } from './random';
import { barEnd, barStart } from './timeframes';
import { tradedUntil } from './tradedUntil';

export type Prices = ReturnType<typeof createPrices>;

/** Price range. */
export interface Band {
  readonly low: number;
  readonly high: number;
}

/** Spread between bid and ask of a pair with a daily volume of one million dollars, as a fraction of the price. */
const SPREAD_OF_A_MILLION = 0.003;
const MOST_MARK_DRIFT = 0.0003;

/** All prices of the service, up to the clock's time and never beyond it. */
export function createPrices(clock: () => UnixMs) {
  const paths = new Map<string, PricePath>();
  const now = (): UnixSeconds => toSeconds(clock());

  /** All exchanges share one path per coin. */
  function pathOf(pair: Pair): PricePath {
    const path = paths.get(pair.symbol) ?? new PricePath(courseOf(pair));
    paths.set(pair.symbol, path);
    return path;
  }

  /** The candle from `from` to `to`, both included, but never beyond now. */
  function between(pair: Pair, from: UnixSeconds, to: UnixSeconds): Candle {
    const end = Math.min(to, now()) + 1;
    const before = tradedUntil(pair, from);
    return toCandle(pair, from, pathOf(pair).between(from, end), tradedUntil(pair, end) - before);
  }

  /** Price at `time`; the current one by default. */
  function priceOf(pair: Pair, time: UnixSeconds = now()): number {
    return (pathOf(pair).closeOf(Math.min(time, now())) + pair.premium) / 10 ** pair.priceDecimals;
  }

  /** Mark price, which values positions. It stays close to the last price. */
  function markOf(pair: Pair, time: UnixSeconds = now()): number {
    const drift = driftAt(seedOf(pair.exchange + pair.symbol), time / 40);
    return rounded(priceOf(pair, time) * (1 + MOST_MARK_DRIFT * drift), pair.priceDecimals);
  }

  /** First second after `after`, up to `to`, with a price at or below `low`, or at or above `high`. Null if none. */
  function firstBeyond(pair: Pair, { low, high }: Band, after: UnixSeconds, to: UnixSeconds): UnixSeconds | null {
    const steps = 10 ** pair.priceDecimals;
    // A level between two price steps counts as reached at the step beyond it. The margin allows for floating-point
    // errors.
    const [lowest, highest] = [Math.floor(low * steps + 1e-6), Math.ceil(high * steps - 1e-6)];
    const { premium } = pair;
    return pathOf(pair).firstBeyond(lowest - premium, highest - premium, after + 1, Math.min(to, now()) + 1);
  }

  /** Bars, oldest first. The last one contains `until`; by default it is the current bar. */
  function candles(pair: Pair, tf: TimeframeCode, limit: number, until: UnixSeconds = now()): Candle[] {
    const starts: UnixSeconds[] = [];
    let start = barStart(tf, Math.min(until, now()));
    while (barEnd(tf, start) > pair.listedSince && starts.length < limit) {
      starts.push(start);
      start = barStart(tf, start - 1);
    }
    return starts.reverse().map((each) => {
      // A coin may be listed in the middle of a month.
      const begin = Math.max(each, pair.listedSince);
      return { ...between(pair, begin, barEnd(tf, each) - 1), time: each };
    });
  }

  /** Bid and ask. The less a pair is traded, the wider its spread. */
  function quote(pair: Pair, time?: UnixSeconds): { readonly bid: number; readonly ask: number } {
    const bid = priceOf(pair, time);
    const apart = (SPREAD_OF_A_MILLION / pair.dailyMillions) * pair.usualPrice;
    return { bid, ask: rounded(bid + Math.max(apart, 10 ** -pair.priceDecimals), pair.priceDecimals) };
  }

  function ticker(pair: Pair): { readonly [Figure in keyof Ticker]-?: number } {
    const time = now();
    // The 24 hours begin with a full minute, because minutes are calculated much faster than seconds.
    const day = between(pair, barStart('1', time) + 60 - DAY, time);
    const last = day.close;
    const funding = fundingRate(pair, time);
    const { bid, ask } = quote(pair, time);
    return {
      last_price: last,
      mark_price: markOf(pair, time),
      // Longs pay funding while the contract costs more than the coin itself.
      index_price: rounded(last / (1 + toFraction(funding)), pair.priceDecimals),
      price_24h_pct: rounded((last / day.open - 1) * 100, 2),
      high_24h: day.high,
      low_24h: day.low,
      turnover_24h: rounded((day.volume * (day.high + day.low + last)) / 3, 0),
      open_interest: rounded(openInterest(pair, time), pair.quantityDecimals),
      funding_rate: funding,
      next_funding_time: toMs(nextFunding(time)),
      bid_price: bid,
      ask_price: ask,
      mmr: pair.maintenanceRate,
    };
  }

  /** Sets the price of a pair, and with it the coin's price on every exchange. It moves on from there. */
  function setPrice(pair: Pair, price: number): void {
    pathOf(pair).moveTo(Math.max(Math.round(price * 10 ** pair.priceDecimals) - pair.premium, 1), now());
  }

  function reset(): void {
    for (const path of paths.values()) path.forgetMoves();
  }

  return { now, between, priceOf, markOf, firstBeyond, candles, quote, ticker, setPrice, reset };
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
