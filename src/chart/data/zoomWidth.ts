import type { BarRange } from '#charting/View';

/** What a chart shows before anybody has zoomed. */
export interface FirstView {
  readonly bars: number;
  /** Empty places behind them. */
  readonly offset: number;
}

/** A view this close to the first one was not chosen by anybody. */
const TOLERANCE = 2;

/** How many bars wide the user has made the view; null while it is as wide as at first. */
export function keepZoomWidth(range: BarRange | null, { bars, offset }: FirstView): number | null {
  const width = range ? range.to - range.from : 0;
  const isChosen = width > 0 && Math.abs(width - (bars - 1 + offset)) > TOLERANCE;
  return isChosen && Number.isFinite(width) ? width : null;
}

/** The newest of so many bars, as wide as the user had zoomed before. */
export function initialVisibleRange(count: number, width: number | null, { bars, offset }: FirstView): BarRange {
  const to = count - 1 + offset;
  return { from: Math.max(0, width === null ? count - bars : to - width), to };
}
