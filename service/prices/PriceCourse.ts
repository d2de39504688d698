import type { UnixSeconds } from '#records/units';
import { type Bar, joinBars } from './bar';
import { createDays } from './days';
import { createOwnTime, type MarketTime } from './marketTime';
import type { Pair } from './pairs';
import { randomFrom, seedOf } from './random';
import { splitBar } from './splitBar';
import { DAY, HISTORY_START } from './timeframes';

/**
 * A day is made of two halves, these of bars of four hours, and so on: many small steps find a second with little work.
 */
export const LENGTHS = [DAY, 43_200, 14_400, 7200, 3600, 1800, 900, 300, 60, 30, 10, 5, 1];

/** How many bars a level keeps the parts of. */
const MOST_PARTS = 500;
/** However quiet it is, a price changes by a step now and then. */
const LEAST_VARIANCE = 0.02;

/**
 * The course of a coin's price as its seed wants it. Nothing is stored: any stretch of it is worked out from the days
 * down to the seconds, and only as deep as the stretch needs.
 */
export class PriceCourse {
  readonly #seed: number;
  readonly #dailyMove: number;
  readonly #ownTime: (time: UnixSeconds) => MarketTime;
  readonly #dayAt: (day: number) => Bar;
  /** The parts made last on each level, by the start of what they are parts of: they are soon asked for again. */
  readonly #lastParts = LENGTHS.map(() => new Map<UnixSeconds, readonly Bar[]>());

  constructor(pair: Pair) {
    this.#seed = seedOf(pair.symbol);
    this.#dailyMove = pair.dailyMove;
    this.#ownTime = createOwnTime(this.#seed);
    this.#dayAt = createDays(pair);
  }

  /** All that happened from one second until before another, joined from the longest bars that fit. */
  between(from: UnixSeconds, to: UnixSeconds, level = 0): Bar {
    const length = LENGTHS[level] ?? 1;
    let whole: Bar | undefined;
    for (let time = from; time < to; ) {
      const start = time - (time % length);
      const end = start + length;
      const fits = start === time && end <= to;
      const bar = fits ? this.#bar(start, level) : this.between(time, Math.min(end, to), level + 1);
      whole = whole ? joinBars(whole, bar) : bar;
      time = end;
    }
    if (!whole) throw new RangeError(`No price between ${from} and ${to}`);
    return whole;
  }

  #bar(start: UnixSeconds, level: number): Bar {
    const longer = LENGTHS[level - 1];
    if (!longer) return this.#dayAt((start - HISTORY_START) / DAY);
    const length = LENGTHS[level] ?? 1;
    const longStart = start - (start % longer);
    const known = this.#lastParts[level];
    let parts = known?.get(longStart);
    if (!parts) {
      parts = this.#partsOf(this.#bar(longStart, level - 1), longStart, longer, length);
      if (known?.size === MOST_PARTS) known.clear();
      known?.set(longStart, parts);
    }
    const bar = parts[(start - longStart) / length];
    if (!bar) throw new RangeError(`No price at ${start}`);
    return bar;
  }

  #partsOf(bar: Bar, start: UnixSeconds, longer: number, length: number): readonly Bar[] {
    const swings = (this.#dailyMove * bar.open) ** 2 / DAY;
    const variances: number[] = [];
    let begun = this.#ownTime(start);
    for (let end = start + length; end <= start + longer; end += length) {
      const ended = this.#ownTime(end);
      variances.push(Math.max(swings * (ended - begun), LEAST_VARIANCE));
      begun = ended;
    }
    return splitBar(bar, variances, randomFrom(this.#seed, length, start));
  }
}

const courses = new Map<string, PriceCourse>();

/** All services of a process share what was worked out of a coin. */
export function courseOf(pair: Pair): PriceCourse {
  const course = courses.get(pair.symbol) ?? new PriceCourse(pair);
  courses.set(pair.symbol, course);
  return course;
}
