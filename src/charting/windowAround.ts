import type { BarRange } from './View';

/** The bars that `lightweight-charts` holds: number of the first one, and of the one after the last. */
export interface BarWindow {
  readonly start: number;
  readonly end: number;
}

/** Fewest bars to hold on each side of the visible ones. `lightweight-charts` reads all again after every change. */
const ROOM = 600;

/**
 * Bars that `lightweight-charts` should hold to show `range`, of `count` in all. The held window stays until the range
 * comes near its edge. While a finger moves the chart or it glides, the window only grows, because `lightweight-charts`
 * measures that movement from its last bar.
 */
export function windowAround(range: BarRange, count: number, held: BarWindow | null, isMoving: boolean): BarWindow {
  const width = Math.max(0, range.to - range.from);
  const room = Math.max(ROOM, width);
  const within = (bar: number) => Math.round(Math.min(Math.max(bar, 0), count));
  const wished = { start: within(range.from - room), end: within(range.to + room) };
  // Holds some bars even when the view has left all of them behind.
  if (wished.end - wished.start < ROOM) {
    if (wished.start === 0) wished.end = Math.min(count, ROOM);
    else wished.start = Math.max(0, wished.end - ROOM);
  }
  if (!held || held.end <= held.start) return wished;
  const near = room / 2;
  const isNearStart = held.start > 0 && range.from - near < held.start;
  const isNearEnd = held.end < count && range.to + near > held.end;
  const isTooLong = held.end - held.start > 3 * (wished.end - wished.start) + ROOM;
  const isBeyond = held.end > count;
  if (!isNearStart && !isNearEnd && !isBeyond && (!isTooLong || isMoving)) return held;
  if (!isMoving) return wished;
  return { start: Math.min(held.start, wished.start), end: Math.min(count, Math.max(held.end, wished.end)) };
}
