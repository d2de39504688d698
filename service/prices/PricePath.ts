import type { UnixSeconds } from '#records/units';
import { type Bar, joinBars } from './bar';
import { createDays } from './days';
import type { Pair } from './pairs';
import { randomFrom, seedOf } from './random';
import { splitBar } from './splitBar';
import { DAY } from './timeframes';

/** A Monday and the first of a month, so that the oldest bar of every timeframe is whole. */
export const HISTORY_START: UnixSeconds = Date.UTC(2024, 0, 1) / 1000;

/** A day is made of bars of four hours, these of hours, and so on: many small steps find a second with little work. */
const LENGTHS = [DAY, 14_400, 3600, 900, 300, 60, 10, 1];

/** How many bars a level keeps the parts of. */
const MOST_PARTS = 12;

/** From this second on the path runs at another height. */
interface Shift {
  readonly from: UnixSeconds;
  readonly factor: number;
  readonly priceBefore: number;
}

/**
 * The one course of a pair's price. Nothing is stored: any stretch of it is worked out from its seed, from the days
 * down to the seconds, and only as deep as the stretch needs.
 */
export class PricePath {
  readonly #seed: number;
  readonly #dayAt: (day: number) => Bar;
  /** The parts made last on each level, by the start of what they are parts of: they are soon asked for again. */
  readonly #lastParts = LENGTHS.map(() => new Map<UnixSeconds, readonly Bar[]>());
  #shifts: readonly Shift[] = [];

  constructor(pair: Pair) {
    this.#seed = seedOf(pair.symbol);
    this.#dayAt = createDays(pair);
  }

  /** All that happened from one second until before another. */
  between(from: UnixSeconds, to: UnixSeconds): Bar {
    let whole: Bar | undefined;
    let begin = from;
    let shift = this.#shifts.findLast((each) => each.from <= from);
    for (const next of this.#shifts.filter((each) => each.from > from && each.from < to)) {
      whole = extend(whole, this.#shifted(begin, next.from, shift));
      begin = next.from;
      shift = next;
    }
    return extend(whole, this.#shifted(begin, to, shift));
  }

  /** The last price of a second. The longest bar that ends with it tells it with the least work. */
  closeOf(time: UnixSeconds): number {
    const end = time + 1;
    const length = LENGTHS.find((each) => end % each === 0 && end - each >= HISTORY_START) ?? 1;
    return this.between(end - length, end).close;
  }

  /** The first second, from one until before another, that took the price down to `low` or up to `high`. */
  firstBeyond(low: number, high: number, from: UnixSeconds, to: UnixSeconds, level = 0): UnixSeconds | null {
    const length = LENGTHS[level] ?? 1;
    for (let time = from; time < to; ) {
      const end = Math.min(time - (time % length) + length, to);
      const bar = this.between(time, end);
      const isBeyond = bar.low <= low || bar.high >= high;
      if (isBeyond) return length === 1 ? time : this.firstBeyond(low, high, time, end, level + 1);
      time = end;
    }
    return null;
  }

  /** Moves the price to this many steps, from this second on. */
  moveTo(price: number, at: UnixSeconds): void {
    const earlier = this.#shifts.filter((each) => each.from < at);
    const priceBefore = this.between(at - 1, at).close;
    this.#shifts = [...earlier, { from: at, factor: price / this.#collect(at, at + 1, 0).close, priceBefore }];
  }

  forgetMoves(): void {
    this.#shifts = [];
  }

  #shifted(from: UnixSeconds, to: UnixSeconds, shift: Shift | undefined): Bar {
    const bar = this.#collect(from, to, 0);
    if (!shift) return bar;
    const moved = (price: number) => Math.max(Math.round(price * shift.factor), 1);
    const open = from === shift.from ? shift.priceBefore : moved(bar.open);
    return {
      open,
      high: Math.max(moved(bar.high), open),
      low: Math.min(moved(bar.low), open),
      close: moved(bar.close),
      volume: bar.volume,
    };
  }

  /** Joins the longest bars that fit into the stretch. */
  #collect(from: UnixSeconds, to: UnixSeconds, level: number): Bar {
    const length = LENGTHS[level] ?? 1;
    let whole: Bar | undefined;
    for (let time = from; time < to; ) {
      const start = time - (time % length);
      const end = start + length;
      const fits = start === time && end <= to;
      whole = extend(whole, fits ? this.#bar(start, level) : this.#collect(time, Math.min(end, to), level + 1));
      time = end;
    }
    if (!whole) throw new RangeError(`No price between ${from} and ${to}`);
    return whole;
  }

  #bar(start: UnixSeconds, level: number): Bar {
    const longer = LENGTHS[level - 1];
    if (!longer) return this.#dayAt((start - HISTORY_START) / DAY);
    const length = LENGTHS[level] ?? 1;
    const parentStart = start - (start % longer);
    const known = this.#lastParts[level];
    let parts = known?.get(parentStart);
    if (!parts) {
      const random = randomFrom(this.#seed, level, parentStart);
      parts = splitBar(this.#bar(parentStart, level - 1), longer / length, random);
      if (known?.size === MOST_PARTS) known.clear();
      known?.set(parentStart, parts);
    }
    const bar = parts[(start - parentStart) / length];
    if (!bar) throw new RangeError(`No price at ${start}`);
    return bar;
  }
}

const extend = (whole: Bar | undefined, bar: Bar): Bar => (whole ? joinBars(whole, bar) : bar);
