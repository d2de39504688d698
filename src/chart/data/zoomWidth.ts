import type { BarRange } from '#charting/View';

/** First view of a chart, before the user zooms. */
export interface FirstView {
  readonly bars: number;
  /** Number of empty places after the bars. */
  readonly offset: number;
}

/** The user has not zoomed if the view differs from the first one by no more than this many bars. */
const TOLERANCE = 2;

/** Width in bars that the user has zoomed to; null while it is the first one. */
export function keepZoomWidth(range: BarRange | null, { bars, offset }: FirstView): number | null {
  const width = range ? range.to - range.from : 0;
  const isChosen = width > 0 && Math.abs(width - (bars - 1 + offset)) > TOLERANCE;
  return isChosen && Number.isFinite(width) ? width : null;
}

/** The newest of `count` bars, in the given width. */
export function initialVisibleRange(count: number, width: number | null, { bars, offset }: FirstView): BarRange {
  const to = count - 1 + offset;
  return { from: Math.max(0, width === null ? count - bars : to - width), to };
}
