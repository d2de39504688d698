import type { DrawingPalette, Pixel } from './DrawingShape';

export const BULL = '#22c55e';
export const BEAR = '#ef4444';
export const NEUTRAL = '#94a3b8';
export const WHITE = '#ffffff';

export const FIGURE_FONT = '11px ui-monospace, SFMono-Regular, Menlo, Consolas, monospace';

/** Dark enough for the colours of lines on a light chart too. */
export const LABEL_GROUND = 'rgb(0 0 0 / 80%)';

export const PATTERN_FONT = 'bold 11px ui-sans-serif, system-ui';

/** What does not stand yet. */
export const PREVIEW_DASH = [5, 5];

/** Solid for whatever else is stored. */
export const dashOf = (lineStyle: unknown): number[] =>
  lineStyle === 'dashed' ? [6, 4] : lineStyle === 'dotted' ? [2, 3] : [];

export function disc(g: CanvasRenderingContext2D, { x, y }: Pixel, radius: number, color: string): void {
  g.fillStyle = color;
  g.beginPath();
  g.arc(x, y, radius, 0, 2 * Math.PI);
  g.fill();
}

export function drawHandle(g: CanvasRenderingContext2D, at: Pixel, isSelected: boolean, palette: DrawingPalette): void {
  if (isSelected) disc(g, at, 6.5, WHITE);
  disc(g, at, isSelected ? 5 : 3.5, isSelected ? palette.selected : palette.handle);
}

const HEAD_LENGTH = 11;
const HEAD_ANGLE = Math.PI / 7;

/** Its tip is at the second point. */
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
  for (const line of lines)
    for (const [index, { x, y }] of line.entries()) {
      if (index === 0) g.moveTo(x, y);
      else g.lineTo(x, y);
    }
  g.stroke();
}

export function fillFaintly(g: CanvasRenderingContext2D, opacity: number, fill: () => void): void {
  g.globalAlpha = opacity;
  fill();
  g.globalAlpha = 1;
}

/** A figure on a dark ground at the beginning of its line. */
export function drawLineLabel(g: CanvasRenderingContext2D, text: string, { x, y }: Pixel, color: string): void {
  g.font = FIGURE_FONT;
  g.textAlign = 'left';
  g.textBaseline = 'middle';
  g.fillStyle = LABEL_GROUND;
  g.fillRect(x + 2, y - 8, g.measureText(text).width + 8, 16);
  g.fillStyle = color;
  g.fillText(text, x + 6, y);
}
