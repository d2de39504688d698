import type { DrawingPalette, Pixel, Sheet } from './DrawingShape';
import { labelGround, labelInk } from './labelColors';

export const BULL = '#22c55e';
export const BEAR = '#ef4444';
export const NEUTRAL = '#94a3b8';
export const WHITE = '#ffffff';

const FIGURE_FONT = '11px ui-monospace, SFMono-Regular, Menlo, Consolas, monospace';

export const PATTERN_FONT = 'bold 11px ui-sans-serif, system-ui';

/** Dashes of lines that are still being drawn. */
export const PREVIEW_DASH = [5, 5];

/** Dashes of a stored line style. Unknown styles are solid. */
export const dashOf = (lineStyle: unknown): number[] =>
  lineStyle === 'dashed' ? [6, 4] : lineStyle === 'dotted' ? [2, 3] : [];

/** Fills all discs as one path, because a chart may have hundreds. */
export function fillDiscs(g: CanvasRenderingContext2D, centers: readonly Pixel[], radius: number, color: string): void {
  g.fillStyle = color;
  g.beginPath();
  for (const { x, y } of centers) {
    g.moveTo(x + radius, y);
    g.arc(x, y, radius, 0, 2 * Math.PI);
  }
  g.fill();
}

export function drawHandles(
  g: CanvasRenderingContext2D,
  handles: readonly Pixel[],
  isSelected: boolean,
  palette: DrawingPalette,
): void {
  if (handles.length === 0) return;
  if (isSelected) fillDiscs(g, handles, 6.5, WHITE);
  fillDiscs(g, handles, isSelected ? 5 : 3.5, isSelected ? palette.selected : palette.handle);
}

const HEAD_LENGTH = 11;
const HEAD_ANGLE = Math.PI / 7;

export function drawArrowHead(g: CanvasRenderingContext2D, from: Pixel, tip: Pixel): void {
  const back = Math.atan2(from.y - tip.y, from.x - tip.x);
  g.beginPath();
  g.moveTo(tip.x, tip.y);
  for (const angle of [back - HEAD_ANGLE, back + HEAD_ANGLE])
    g.lineTo(tip.x + HEAD_LENGTH * Math.cos(angle), tip.y + HEAD_LENGTH * Math.sin(angle));
  g.fill();
}

export function strokeLines(g: CanvasRenderingContext2D, ...lines: readonly (readonly Pixel[])[]): void {
  g.beginPath();
  for (const line of lines) {
    let isBegun = false;
    for (const { x, y } of line) {
      if (isBegun) g.lineTo(x, y);
      else g.moveTo(x, y);
      isBegun = true;
    }
  }
  g.stroke();
}

export function fillFaintly(g: CanvasRenderingContext2D, opacity: number, fill: () => void): void {
  g.globalAlpha = opacity;
  fill();
  g.globalAlpha = 1;
}

const widths = new Map<string, number>();

/**
 * Width of a text, cached because browsers measure the same text again in every frame. The cache is never emptied, so
 * only short texts that recur belong here.
 */
export function widthOf(g: CanvasRenderingContext2D, font: string, text: string): number {
  const key = font + text;
  const known = widths.get(key);
  if (known !== undefined) return known;
  g.font = font;
  const { width } = g.measureText(text);
  widths.set(key, width);
  return width;
}

interface LineLabel {
  readonly text: string;
  readonly y: number;
  readonly color: string;
}

/**
 * Draws figures at the left end of their lines. Where the chart's edge or the last handle would hide some, they stand
 * before the lines if there is room.
 */
export function drawLineLabels(
  { g, palette, space }: Sheet,
  from: number,
  to: number,
  lastHandle: number,
  labels: readonly LineLabel[],
): void {
  if (to < 0 || from > space.width) return;
  // The font is monospaced.
  const signWidth = widthOf(g, FIGURE_FONT, '0');
  const widest = Math.max(...labels.map(({ text }) => text.length)) * signWidth + 14;
  const x = Math.max(0, from);
  const isBefore = x + widest > Math.min(space.width, lastHandle) && x >= widest;
  g.font = FIGURE_FONT;
  g.textAlign = 'left';
  g.textBaseline = 'middle';
  for (const { text, y, color } of labels) {
    const width = text.length * signWidth + 8;
    const left = isBefore ? x - 2 - width : x + 2;
    g.fillStyle = labelGround(palette);
    g.fillRect(left, y - 8, width, 16);
    g.fillStyle = labelInk(color, palette);
    g.fillText(text, left + 4, y);
  }
}
