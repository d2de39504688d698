import { HOUR } from '#base/durations';
import type { UnixSeconds } from '#records/units';
import { randomAt } from './random';
import { FIRST_MONDAY } from './timeframes';

/**
 * Time that runs fast while much is traded, and slowly while little happens. The market time that passes within a
 * stretch decides how much prices move there and how much is traded. It is calculated for any second without those
 * before it, so stretches of every length add up exactly, and its bursts don't begin with hours or days.
 */
export type MarketTime = number;

/** Relative activity in each hour of a day, from midnight UTC, and on each day of a week, from Monday. */
const HOURS = [9, 9, 8, 7, 6, 6, 6, 7, 9, 10, 10, 9, 10, 13, 17, 18, 16, 14, 12, 11, 10, 9, 8, 8];
const DAYS = [1, 1.05, 1.1, 1.05, 1, 0.6, 0.65];
const busyness = DAYS.flatMap((day) => HOURS.map((hour) => day * hour));
const average = busyness.reduce((sum, each) => sum + each, 0) / busyness.length;

/** Speed of market time as each hour of the week begins, and how many hours of it have passed by then. */
const week = busyness.map((each) => ({ pace: each / average, passed: 0 }));
week.forEach((hour, i) => {
  const next = week[i + 1];
  if (next) next.passed = hour.passed + (hour.pace + next.pace) / 2;
});

function byWeek(time: UnixSeconds): MarketTime {
  const hours = (time - FIRST_MONDAY) / HOUR;
  const inWeek = hours % week.length;
  const index = Math.floor(inWeek);
  const [begun, next] = [week[index], week[(index + 1) % week.length]];
  if (!begun || !next) throw new RangeError(`No market at ${time}`);
  const share = inWeek - index;
  const passed = begun.passed + share * (begun.pace + (share * (next.pace - begun.pace)) / 2);
  return (hours - inWeek + passed) * HOUR;
}

/** How far the start of a turn can be from even spacing, as a fraction of a turn's length. */
const UNREST = 0.7;

/** Makes time run faster and slower in turns of about the given length, with random bounds. */
class Turns {
  readonly #length: number;
  readonly #seed: number;
  // The latest turn is cached, because the next call is mostly about the same one.
  #begin = Number.NaN;
  #end = Number.NaN;
  #newBegin = Number.NaN;
  #pace = Number.NaN;

  constructor(length: number, seed: number) {
    this.#length = length;
    this.#seed = seed;
  }

  passed(time: number): number {
    if (!(time >= this.#begin && time < this.#end)) this.#find(time);
    return this.#newBegin + (time - this.#begin) * this.#pace;
  }

  #find(time: number): void {
    let turn = Math.floor(time / this.#length);
    if (time < this.#place(turn, 0)) turn -= 1;
    this.#begin = this.#place(turn, 0);
    this.#end = this.#place(turn + 1, 0);
    this.#newBegin = this.#place(turn, 1);
    this.#pace = (this.#place(turn + 1, 1) - this.#newBegin) / (this.#end - this.#begin);
  }

  /** Start of a turn: in the time that goes in (row 0) or in the time that comes out (row 1). */
  #place(turn: number, row: 0 | 1): number {
    return this.#length * (turn + UNREST * randomAt(this.#seed, 2 * turn + row));
  }
}

/** Turns that all coins share, from ten weeks down to two hours. */
const longTurns = [6e6, 1.4e6, 3.7e5, 9.1e4, 2.7e4, 7300].map((length) => new Turns(length, length));
/** Lengths of the turns that belong to one coin or exchange, from half an hour down to seconds. */
const SHORT_TURNS = [2100, 610, 170, 47, 13];

/** Market time that all coins share. */
export function marketTime(time: UnixSeconds): MarketTime {
  let passed = byWeek(time);
  for (const turns of longTurns) passed = turns.passed(passed);
  return passed;
}

/**
 * Market time of one coin or exchange, by its seed: the shared one with short bursts of its own, and with turns of the
 * lengths in `longer`.
 */
export function createOwnTime(seed: number, longer: readonly number[] = []): (time: UnixSeconds) => MarketTime {
  const shortTurns = SHORT_TURNS.map((length) => new Turns(length, seed ^ length));
  const longerTurns = longer.map((length) => new Turns(length, seed ^ length));
  return function ownTime(time) {
    let passed = time;
    for (const turns of shortTurns) passed = turns.passed(passed);
    passed = marketTime(passed);
    for (const turns of longerTurns) passed = turns.passed(passed);
    return passed;
  };
}
