import type { BarsChange } from './Bars';
import type { BarRange } from './View';
import { type BarWindow, windowAround } from './windowAround';

/** Number of visible bars until a range is chosen. */
const FIRST_VIEW = 150;
/** Fewer changed bars than this are updated one by one. More take longer than replacing the whole window. */
const FEW_BARS = 10;
const NO_BARS: BarWindow = { start: 0, end: 0 };

const shift = ({ from, to }: BarRange, by: number): BarRange => ({ from: from + by, to: to + by });
const hasInSight = ({ from, to }: BarRange, bar: number) => Math.floor(from) <= bar && bar <= Math.ceil(to);

/** Bars to hand over to `lightweight-charts`, from `start` up to `end`. */
export interface HandOver extends BarWindow {
  /** Whether they replace all that it holds, instead of updating the last ones. */
  readonly isAll: boolean;
}

/**
 * Knows which of the chart's bars `lightweight-charts` holds, and which range it is to show. It numbers the bars that it
 * holds from 0 on; all ranges here have the numbers of the whole list.
 */
export function createHeldBars() {
  let held = NO_BARS;
  /** Number of bars at the last update of `lightweight-charts`, and now. */
  let syncedCount = 0;
  let count = 0;
  /** The first bar that has changed since that update. */
  let changedFrom = 0;
  /** Range to show next. Until its next redraw `lightweight-charts` reports the old one. */
  let wanted: BarRange | null = null;

  /** Range that `lightweight-charts` reports, in the numbers of the whole list. Null while it holds nothing. */
  const numbered = (own: BarRange | null) => (own && held.end > held.start ? shift(own, held.start) : null);
  const range = (own: BarRange | null) => wanted ?? numbered(own);

  return {
    numbered,
    range,
    get window() {
      return held;
    },
    get wanted() {
      return wanted;
    },
    /** The wanted range in the numbers of `lightweight-charts`. */
    get wantedThere() {
      return wanted && shift(wanted, -held.start);
    },
    want(next: BarRange | null): void {
      wanted = next;
    },
    /** Follows a change of the list, which has `next` bars now. */
    follow(change: BarsChange, next: number): void {
      const before = count;
      count = next;
      if (change.kind === 'replaced') {
        held = NO_BARS;
        syncedCount = 0;
        changedFrom = 0;
        wanted = null;
      } else if (change.kind === 'older') {
        held = { start: held.start + change.count, end: held.end + change.count };
        syncedCount += change.count;
        changedFrom += change.count;
        wanted = wanted && shift(wanted, change.count);
      } else {
        changedFrom = Math.min(changedFrom, change.kind === 'newer' ? change.from : Math.min(change.from, change.to));
        if (wanted && hasInSight(wanted, before - 1)) wanted = shift(wanted, count - before);
      }
    },
    /** Whether `lightweight-charts` was last updated for another number of bars. */
    isBehind: () => syncedCount !== count,
    /** All bars are drawn in another way from now on. */
    changeAll(): void {
      changedFrom = 0;
    },
    /** `lightweight-charts` has been emptied. */
    empty(): void {
      held = NO_BARS;
      changedFrom = 0;
    },
    /** Range to show after the next update: the same bars stay visible, or the newest if the last one was. */
    next(own: BarRange | null): BarRange {
      const now = range(own);
      if (!now) return { from: Math.max(0, count - FIRST_VIEW), to: count - 1 };
      return !wanted && hasInSight(now, syncedCount - 1) ? shift(now, count - syncedCount) : now;
    },
    /** Bars that are missing to show `next`; null if there are none. They count as held from now on. */
    update(next: BarRange, isMoving: boolean): HandOver | null {
      const isFirst = held.end === held.start;
      const grown = held.end === syncedCount ? { ...held, end: count } : held;
      const { start, end } = windowAround(next, count, isFirst ? null : grown, isMoving);
      const from = Math.min(changedFrom, held.end);
      const hasSameStart = !isFirst && start === held.start && end >= held.end;
      const isOnlyLast = hasSameStart && from >= held.end - 1 && end - from < FEW_BARS;
      held = { start, end };
      syncedCount = count;
      changedFrom = Number.POSITIVE_INFINITY;
      if (!isOnlyLast) return { start, end, isAll: true };
      return from < end ? { start: from, end, isAll: false } : null;
    },
    /** Whether other bars should be held to show `now`. */
    needsOthers(now: BarRange, isMoving: boolean): boolean {
      return windowAround(now, count, held, isMoving) !== held;
    },
  };
}
