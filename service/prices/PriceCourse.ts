import type { UnixSeconds } from '#records/units';
import { type Bar, joinBars } from './bar';
import { createDays } from './days';
import { createOwnTime, type MarketTime } from './marketTime';
import type { Pair } from './pairs';
import { randomFrom, seedOf } from './random';
import { splitBar } from './splitBar';
import { DAY, HISTORY_START } from './timeframes';

export const LENGTHS = [DAY, 43_200, 21_600, 7200, 3600, 1800, 900, 300, 60, 30, 10, 5, 1];

/** One way to cut the time: at the multiples of a length, or of two. */
interface Level {
  readonly length: number;
  readonly other?: number;
}

/** Lengths of bars that cross: six hours and four, five minutes and three. */
const CROSSING: ReadonlyMap<number, number> = new Map([
  [21_600, 14_400],
  [300, 180],
]);

/**
 * A day is made of two halves, these of bars of six hours, and so on: many small steps find a second with little work.
 * Where the bars of two timeframes cross there is a level with the bounds of both, so that neither needs all of the next.
 */
const LEVELS: readonly Level[] = LENGTHS.flatMap((length) => {
  const other = CROSSING.get(length);
  return other ? [{ length }, { length, other }] : [{ length }];
});

function startOf({ length, other = length }: Level, time: UnixSeconds): UnixSeconds {
  return time - Math.min(time % length, time % other);
}

function endOf({ length, other = length }: Level, time: UnixSeconds): UnixSeconds {
  return time + Math.min(length - (time % length), other - (time % other));
}

const SECONDS: Level = { length: 1 };

/** How many bars a level keeps. */
const MOST_BARS = 2000;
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
  /** The bars made last on each level, by their start: they are soon asked for again. */
  readonly #lastBars = LEVELS.map(() => new Map<UnixSeconds, Bar>());

  constructor(pair: Pair) {
    this.#seed = seedOf(pair.symbol);
    this.#dailyMove = pair.dailyMove;
    this.#ownTime = createOwnTime(this.#seed);
    this.#dayAt = createDays(pair);
  }

  /** All that happened from one second until before another, joined from the longest bars that fit. */
  between(from: UnixSeconds, to: UnixSeconds, depth = 0): Bar {
    const level = LEVELS[depth] ?? SECONDS;
    let whole: Bar | undefined;
    for (let time = from; time < to; ) {
      const end = endOf(level, time);
      const fits = end <= to && startOf(level, time) === time;
      const bar = fits ? this.#bar(time, depth) : this.between(time, Math.min(end, to), depth + 1);
      whole = whole ? joinBars(whole, bar) : bar;
      time = end;
    }
    if (!whole) throw new RangeError(`No price between ${from} and ${to}`);
    return whole;
  }

  #bar(start: UnixSeconds, depth: number): Bar {
    const longer = LEVELS[depth - 1];
    if (!longer) return this.#dayAt((start - HISTORY_START) / DAY);
    const known = this.#lastBars[depth]?.get(start);
    if (known) return known;
    this.#split(startOf(longer, start), depth - 1);
    const bar = this.#lastBars[depth]?.get(start);
    if (!bar) throw new RangeError(`No price at ${start}`);
    return bar;
  }

  /** Makes the parts of a bar. */
  #split(start: UnixSeconds, depth: number): void {
    const bar = this.#bar(start, depth);
    const end = endOf(LEVELS[depth] ?? SECONDS, start);
    const level = LEVELS[depth + 1] ?? SECONDS;
    const swings = (this.#dailyMove * bar.open) ** 2 / DAY;
    const starts: UnixSeconds[] = [];
    const variances: number[] = [];
    let begun = this.#ownTime(start);
    for (let time = start; time < end; time = endOf(level, time)) {
      const ended = this.#ownTime(endOf(level, time));
      starts.push(time);
      variances.push(Math.max(swings * (ended - begun), LEAST_VARIANCE));
      begun = ended;
    }
    const bars = this.#lastBars[depth + 1];
    if (!bars) return;
    if (bars.size > MOST_BARS) bars.clear();
    splitBar(bar, variances, randomFrom(this.#seed, depth, start)).forEach((part, i) => {
      bars.set(starts[i] ?? start, part);
    });
  }
}

const courses = new Map<string, PriceCourse>();

/** All services of a process share what was worked out of a coin. */
export function courseOf(pair: Pair): PriceCourse {
  const course = courses.get(pair.symbol) ?? new PriceCourse(pair);
  courses.set(pair.symbol, course);
  return course;
}
