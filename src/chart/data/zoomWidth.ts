import type { BarRange } from '#charting/View';

const DEFAULT_VIEW_BARS = 150;
/** A view this close to the default one was not chosen by anybody. */
const TOLERANCE = 2;

/** How many bars wide the user has made the view; null while it is as wide as at first. `offset` is empty room. */
export function keepZoomWidth(range: BarRange | null, offset: number): number | null {
  const width = range ? range.to - range.from : 0;
  const isChosen = width > 0 && Math.abs(width - (DEFAULT_VIEW_BARS - 1 + offset)) > TOLERANCE;
  return isChosen && Number.isFinite(width) ? width : null;
}

/** The newest bars of a chart that has just got its first ones. */
export function initialVisibleRange(count: number, width: number | null, offset: number): BarRange {
  const to = count - 1 + offset;
  return { from: Math.max(0, width === null ? count - DEFAULT_VIEW_BARS : to - width), to };
}
