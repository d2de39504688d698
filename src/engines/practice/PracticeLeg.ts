import { lastBarAt } from '#engines/lastBarAt';
import type { Candle } from '#records/market';
import type { UnixSeconds } from '#records/units';
import { barEnd, barInterval, lastClosedBar } from './barTimes';
import type { PracticeAccount } from './practiceAccount';
import type { PracticeCommand } from './practiceCommands';
import { withOtherBars } from './withOtherBars';

type Candles = readonly Candle[];

/** Time up to which an account has seen the market, and the price then. */
interface Moment {
  readonly time: UnixSeconds;
  readonly marketPrice: number;
}

/**
 * Start of one leg of a practice session. A leg is the session's time on one list of candles; changing the timeframe or
 * the chart begins another.
 */
export interface PracticeLeg extends Moment {
  readonly account: PracticeAccount;
  /** Last bar that had closed by `time`. Only later bars are played. */
  readonly bar: number;
  /** The chart's cursor, at most `bar`. When it is earlier, the account waits until the chart has caught up. */
  readonly cursor: number;
  /** Replaces the next bar when the account had already seen a part of it. */
  readonly rest: Candle | null;
}

/** A finished leg, with everything needed to play it again. */
export interface FinishedLeg extends PracticeLeg {
  readonly candles: Candles;
  readonly commands: readonly PracticeCommand[];
}

export const firstPracticeLeg = (account: PracticeAccount): PracticeLeg => ({
  account,
  time: Number.NEGATIVE_INFINITY,
  marketPrice: 0,
  bar: -1,
  cursor: -1,
  rest: null,
});

/** Candles as they are played to the account, `rest` included. */
export const legCandles = ({ rest, bar }: PracticeLeg, candles: Candles): Candles =>
  rest ? candles.map((candle, index) => (index === bar + 1 ? rest : candle)) : candles;

function momentOf(leg: PracticeLeg, candles: Candles, seen: number): Moment {
  const time = barEnd(candles, seen);
  return time > leg.time ? { time, marketPrice: candles[seen]?.close ?? 0 } : leg;
}

/**
 * The part of a candle after `time`, as far as it is certain. The price went from `marketPrice` to the candle's close. The
 * candle's low or high counts only if `bars`, which cover the time before, did not reach it.
 */
function restOf(candle: Candle, { time, marketPrice }: Moment, bars: Candles): Candle {
  const first = lastBarAt(bars, candle.time);
  const earlier = bars.slice(Math.max(0, first), lastBarAt(bars, time - 1) + 1);
  const isLowest = first >= 0 && earlier.every(({ low }) => candle.low < low);
  const isHighest = first >= 0 && earlier.every(({ high }) => candle.high > high);
  return {
    ...candle,
    open: marketPrice,
    low: isLowest ? candle.low : Math.min(marketPrice, candle.close),
    high: isHighest ? candle.high : Math.max(marketPrice, candle.close),
  };
}

/** Takes the account to other candles, after it has seen those of a leg up to the bar `seen`. */
export function nextPracticeLeg(
  account: PracticeAccount,
  leg: PracticeLeg,
  from: Candles,
  seen: number,
  to: Candles,
  cursor: number,
): PracticeLeg {
  const moment = momentOf(leg, from, seen);
  const bar = lastClosedBar(to, moment.time);
  const next = to[bar + 1];
  const interval = barInterval(from);
  const timeOf = (old: number) => barEnd(from, old, interval) - 1;
  const barAt = (time: UnixSeconds) => Math.max(0, lastBarAt(to, time));
  return {
    time: moment.time,
    marketPrice: moment.marketPrice,
    account: withOtherBars(account, timeOf, barAt, bar),
    bar,
    cursor: Math.min(cursor, bar),
    rest: next && next.time < moment.time ? restOf(next, moment, from) : null,
  };
}
