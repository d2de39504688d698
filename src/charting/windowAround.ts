import type { BarRange } from './View';

/** Whole bars: the first one that the kit holds, and the one after the last. */
export interface BarWindow {
  readonly start: number;
  readonly end: number;
}

/** The kit reads all its bars again after every change, so it gets no more than it can soon be asked to show. */
const ROOM = 600;

/**
 * The bars that the kit should hold to show a range, of so many in all. What it holds already stays as it is until the
 * range comes near an edge. While a finger holds the chart or it still glides, the window only grows: the kit counts
 * that movement from the last bar it has.
 */
export function windowAround(range: BarRange, count: number, held: BarWindow | null, isMoving: boolean): BarWindow {
  const width = Math.max(0, range.to - range.from);
  const room = Math.max(ROOM, width);
  const within = (bar: number) => Math.round(Math.min(Math.max(bar, 0), count));
  const wished = { start: within(range.from - room), end: within(range.to + room) };
  // Something has to be there, also when the view has left all bars behind.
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
