import type { UnixSeconds } from '#records/units';
import { type Bar, joinBars } from './bar';
import { LENGTHS, type PriceCourse } from './PriceCourse';
import { HISTORY_START } from './timeframes';

/** A price that was set: from the second `from` on, the course is multiplied by `factor`. */
interface Shift {
  readonly from: UnixSeconds;
  readonly factor: number;
  readonly priceBefore: number;
}

/** Price of a coin in one service: its course, and the prices that were set with `moveTo`. */
export class PricePath {
  readonly #course: PriceCourse;
  #shifts: readonly Shift[] = [];

  constructor(course: PriceCourse) {
    this.#course = course;
  }

  /** The bar from `from` until just before `to`. */
  between(from: UnixSeconds, to: UnixSeconds): Bar {
    if (this.#shifts.length === 0) return this.#course.between(from, to);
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

  /** Last price of a second, read from the longest bar that ends with it, which takes the least work. */
  closeOf(time: UnixSeconds): number {
    const end = time + 1;
    const length = LENGTHS.find((each) => end % each === 0 && end - each >= HISTORY_START) ?? 1;
    return this.between(end - length, end).close;
  }

  /**
   * First second from `from` until just before `to` with a price at or below `low`, or at or above `high`. Null if
   * none.
   */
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

  /** Sets the price, in price steps, from the second `at` on. */
  moveTo(price: number, at: UnixSeconds): void {
    const earlier = this.#shifts.filter((each) => each.from < at);
    const priceBefore = this.between(at - 1, at).close;
    const factor = price / this.#course.between(at, at + 1).close;
    this.#shifts = [...earlier, { from: at, factor, priceBefore }];
  }

  forgetMoves(): void {
    this.#shifts = [];
  }

  #shifted(from: UnixSeconds, to: UnixSeconds, shift: Shift | undefined): Bar {
    const bar = this.#course.between(from, to);
    if (!shift) return bar;
    const moved = (price: number) => Math.max(Math.round(price * shift.factor), 1);
    const open = from === shift.from ? shift.priceBefore : moved(bar.open);
    return {
      open,
      high: Math.max(moved(bar.high), open),
      low: Math.min(moved(bar.low), open),
      close: moved(bar.close),
    };
  }
}

const extend = (whole: Bar | undefined, bar: Bar): Bar => (whole ? joinBars(whole, bar) : bar);
