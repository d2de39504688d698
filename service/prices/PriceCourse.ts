import { DAY } from '#base/durations';
import type { UnixSeconds } from '#records/units';
import { type Bar, joinBars } from './bar';
import { createDays } from './days';
import { createOwnTime, type MarketTime } from './marketTime';
import type { Pair } from './pairs';
import { randomFrom, seedOf } from './random';
import { splitBar } from './splitBar';
import { HISTORY_START } from './timeframes';

export const LENGTHS = [DAY, 43_200, 21_600, 7200, 3600, 1800, 900, 300, 60, 30, 10, 5, 1];

/** Bars of one depth. They begin at the multiples of `length`, and at those of `other` too if it is set. */
interface Level {
  readonly length: number;
  readonly other?: number;
}

/** Lengths whose bars overlap: six hours with four, five minutes with three. */
const CROSSING: ReadonlyMap<number, number> = new Map([
  [21_600, 14_400],
  [300, 180],
]);

/**
 * Each level's bars are split into those of the next one: a day into halves, these into six hours, and so on down to
 * seconds. A single second is found in a few small steps. Where two timeframes overlap, a level with the bounds of both
 * follows, so that neither needs the shorter bars of the level after it.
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

/** Number of bars that a level caches before its cache is emptied. */
const MOST_BARS = 2000;
/** Smallest variance of a bar, in squared price steps. Even a quiet price changes by a step now and then. */
const LEAST_VARIANCE = 0.02;

/**
 * Price of a coin, calculated from its seed. No history is stored: any stretch is calculated from the days down to the
 * seconds, and only as deep as it needs.
 */
export class PriceCourse {
  readonly #seed: number;
  readonly #dailyMove: number;
  readonly #ownTime: (time: UnixSeconds) => MarketTime;
  readonly #dayAt: (day: number) => Bar;
  /** Cached bars of each level, by their start. */
  readonly #lastBars = LEVELS.map(() => new Map<UnixSeconds, Bar>());

  constructor(pair: Pair) {
    this.#seed = seedOf(pair.symbol);
    this.#dailyMove = pair.dailyMove;
    this.#ownTime = createOwnTime(this.#seed);
    this.#dayAt = createDays(pair);
  }

  /** The bar from `from` until just before `to`, joined from the longest bars that fit. */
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

  /** Splits a bar into those of the next level and caches them. */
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

/** All services in one process share a coin's `PriceCourse`, and with it the cached bars. */
export function courseOf(pair: Pair): PriceCourse {
  const course = courses.get(pair.symbol) ?? new PriceCourse(pair);
  courses.set(pair.symbol, course);
  return course;
}
