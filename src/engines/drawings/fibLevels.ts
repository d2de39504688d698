/*
 * Paints, previews and hit-tests horizontal level lines. The caller passes `priceOf`, which turns
 * a level's fraction into a price, so this code needs no knowledge of how the points define the
 * levels. All three functions skip hidden levels and place the others through the same `space`, so
 * a line is picked where it is drawn.
 */
import { drawLineLabels, strokeLines } from './canvasMarks';
import type { Around, Ink, Pixel, PlacedPoint, Sheet } from './DrawingShape';
import type { FibConfig, FibLevel } from './fibConfig';
import { formatDrawingPrice } from './formatDrawingPrice';

/** Price of a level, by its fraction. */
type PriceOf = (pct: number) => number;

const GUIDE_DASH = [3, 3];
const MAIN_LEVELS: readonly number[] = [0, 1];

/**
 * 0.618 reads 61.8%, while a whole fraction such as 1 reads 100%.
 */
const levelText = ({ pct }: FibLevel, price: number) =>
  `${(pct * 100).toFixed(Number.isInteger(pct) ? 0 : 1)}% · ${formatDrawingPrice(price)}`;

const visible = ({ levels }: FibConfig) => levels.filter((level) => level.visible);

export function paintFibLevels(
  sheet: Sheet,
  { color, isSelected }: Ink,
  config: FibConfig,
  points: readonly PlacedPoint[],
  priceOf: PriceOf,
): void {
  const { g, space } = sheet;
  g.setLineDash(GUIDE_DASH);
  g.lineWidth = 1;
  g.globalAlpha = 0.5;
  strokeLines(g, points);

  const xs = points.map(({ x }) => x);
  // For points at x = 100 and 200, `anchor` gives 100 to 200, `right` 100 to the chart's width,
  // and `full` 0 to that width.
  const from = config.lineExtend === 'full' ? 0 : Math.min(...xs);
  const to = config.lineExtend === 'anchor' ? Math.max(...xs) : space.width;
  g.setLineDash(config.lineStyle === 'dashed' ? [6, 4] : []);
  g.lineWidth = config.lineWidth + (isSelected ? 0.5 : 0);
  const levels = visible(config).map((level) => {
    const price = priceOf(level.pct);
    return { ...level, y: space.y(price), color: isSelected ? color : level.color, text: levelText(level, price) };
  });
  for (const level of levels) {
    g.globalAlpha = MAIN_LEVELS.includes(level.pct) ? 0.95 : 0.7;
    g.strokeStyle = level.color;
    strokeLines(g, [
      { x: from, y: level.y },
      { x: to, y: level.y },
    ]);
  }
  // Otherwise labels would be as transparent as the last line.
  g.globalAlpha = 1;
  if (config.showLabels) drawLineLabels(sheet, from, to, Math.max(...xs), levels);
}

/** Draws the level lines without labels, while the last point follows the pointer. */
export function previewFibLevels({ g, space }: Sheet, config: FibConfig, from: number, priceOf: PriceOf): void {
  // Dash, width and opacity stay as the caller set them.
  for (const { pct, color } of visible(config)) {
    const y = space.y(priceOf(pct));
    g.strokeStyle = color;
    strokeLines(g, [
      { x: from, y },
      { x: space.width, y },
    ]);
  }
}

/**
 * Compares heights only; how far the lines reach sideways is for the caller to check.
 */
export const isNearFibLevel = (
  { space }: Pick<Around, 'space'>,
  { y }: Pixel,
  reach: number,
  config: FibConfig,
  priceOf: PriceOf,
): boolean => visible(config).some(({ pct }) => Math.abs(y - space.y(priceOf(pct))) < reach);
