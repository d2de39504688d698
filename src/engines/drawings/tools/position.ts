/*
 * Draws a trade as two bands that start at the entry price, one to the target and one to the stop,
 * each level with a line and a label. The user gives two points and `complete` adds the stop; from
 * then on each of the three has its own time and price. Every function here relies on the order
 * entry, target, stop. Painting spans the box around the points, the preview the whole width.
 */
import {
  BEAR,
  BULL,
  drawLineLabels,
  fillFaintly,
  NEUTRAL,
  PREVIEW_DASH,
  strokeLines,
  WHITE,
  widthOf,
} from '#engines/drawings/canvasMarks';
import type { ChartPoint } from '#engines/drawings/Drawing';
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineShape } from '#engines/drawings/defineShape';
import { formatDrawingPrice, withSign } from '#engines/drawings/formatDrawingPrice';
import { boxAround } from '#engines/drawings/geometry/boxAround';
import type { ThreePoints } from '#engines/drawings/pointKinds';
import { threePoints } from '#engines/drawings/pointKinds';

/**
 * The height is negative for an exit above the entry, which `fillRect` accepts: from y 200 to 150
 * it is -50 and fills the same area.
 */
function fillBands(g: CanvasRenderingContext2D, [entry, target, stop]: ThreePoints, left: number, right: number) {
  for (const [exit, color] of [
    [target, BULL],
    [stop, BEAR],
  ] as const) {
    g.fillStyle = color;
    fillFaintly(g, 0.12, () => g.fillRect(left, entry.y, right - left, exit.y - entry.y));
  }
}

function drawLevel(
  g: CanvasRenderingContext2D,
  left: number,
  right: number,
  y: number,
  color: string,
  dash: readonly number[],
): void {
  g.strokeStyle = color;
  // An empty dash makes the line solid and so also clears the dash of the level drawn before.
  g.setLineDash([...dash]);
  strokeLines(g, [
    { x: left, y },
    { x: right, y },
  ]);
}

/**
 * The percentage is the move of the price, not the gain: a short from 100 to 90 shows -10% at its
 * target.
 */
function exitText({ price }: ChartPoint, entry: ChartPoint): string {
  const percent = entry.price === 0 ? 0 : ((price - entry.price) / entry.price) * 100;
  return `${formatDrawingPrice(price)} · ${withSign(percent, percent.toFixed(2))}%`;
}

/**
 * Reward divided by risk, both without sign: entry 100, target 120 and stop 90 give 20 / 10 =
 * 2.00. A stop at the entry price gives 0 instead of a division by zero.
 */
function entryText([entry, target, stop]: ThreePoints): string {
  const risk = Math.abs(entry.price - stop.price);
  const ratio = risk === 0 ? 0 : Math.abs(target.price - entry.price) / risk;
  return `Entry ${formatDrawingPrice(entry.price)} · RR ${ratio.toFixed(2)}`;
}

const BADGE_FONT = 'bold 10px ui-sans-serif, system-ui';

function drawBadge(g: CanvasRenderingContext2D, isLong: boolean, right: number, top: number): void {
  const text = isLong ? 'LONG' : 'SHORT';
  const width = widthOf(g, BADGE_FONT, text) + 8;
  g.font = BADGE_FONT;
  g.fillStyle = isLong ? BULL : BEAR;
  // The box ends 2 pixels from the right edge and the text 6, which leaves 4 of the 8 extra pixels
  // on each side.
  fillFaintly(g, 0.85, () => g.fillRect(right - 2 - width, top + 2, width, 14));
  g.fillStyle = WHITE;
  g.textAlign = 'right';
  g.fillText(text, right - 6, top + 9);
}

export const position: DrawingTool = {
  key: 'position',
  group: 'Trading',
  title: 'Position: drag/click entry-TP, SL auto (1:1 RR), adjust later',
  icon: { lines: 'M3 12H21', shaded: 'M3 4H21V10H3ZM3 14H21V20H3Z' },
  input: 'twoPoints',
  hints: ['chartCard.hintPosition'],
  shape: defineShape(threePoints(['tE', 'pE'], ['tT', 'pT'], ['tS', 'pS']), {
    type: 'position',
    paint(sheet, { isSelected, color }, points) {
      const { g } = sheet;
      const [entry, target, stop] = points;
      const { left, right, top } = boxAround(points);
      fillBands(g, points, left, right);
      const lines = [
        { y: entry.y, color: isSelected ? color : NEUTRAL, dash: [4, 3], text: entryText(points) },
        { y: target.y, color: isSelected ? color : BULL, dash: [], text: `TP ${exitText(target, entry)}` },
        { y: stop.y, color: isSelected ? color : BEAR, dash: [], text: `SL ${exitText(stop, entry)}` },
      ];
      g.lineWidth = isSelected ? 2 : 1.5;
      for (const line of lines) drawLevel(g, left, right, line.y, line.color, line.dash);
      drawLineLabels(sheet, left, right, right, lines);
      // Long or short is not stored but follows from the prices, so dragging the target below the
      // entry turns the badge to SHORT.
      drawBadge(g, target.price >= entry.price, right, top);
    },
    preview({ g, space }, points) {
      const [entry, target, stop] = points;
      fillBands(g, points, 0, space.width);
      drawLevel(g, 0, space.width, entry.y, NEUTRAL, PREVIEW_DASH);
      drawLevel(g, 0, space.width, target.y, BULL, PREVIEW_DASH);
      drawLevel(g, 0, space.width, stop.y, BEAR, PREVIEW_DASH);
    },
    isHit(_, { x, y }, reach, points) {
      const { left, right, top, bottom } = boxAround(points);
      // The whole box can be hit, not only its lines.
      return x > left - reach && x < right + reach && y > top - reach && y < bottom + reach;
    },
    // The order matters to `moveHandle`: 0 to 2 are the points, 3 is the left side and 4 the right
    // side.
    handles(points, _, isSelected) {
      const { left, right, top, bottom } = boxAround(points);
      const y = (top + bottom) / 2;
      return [
        ...points,
        ...(isSelected
          ? [
              { x: left, y },
              { x: right, y },
            ]
          : []),
      ];
    },
    // The two handles at the sides move all points on their side.
    moveHandle(points, index, to) {
      if (index < points.length) return points.map((point, each) => (each === index ? to : point));
      const times = points.map(({ time }) => time);
      const side = index === 3 ? Math.min(...times) : Math.max(...times);
      // Points belong to a side by equal time, and keep their price. With the entry at time 100
      // and target and stop at 200, dragging the right handle to 260 moves both exits and leaves
      // the entry. If all three times are equal, either handle moves them all.
      return points.map((point) => (point.time === side ? { time: to.time, price: point.price } : point));
    },
    bounds: ({ space }, points) => ({ ...boxAround(points), left: 0, right: space.width }),
  }),
  leastHeight: 10,
  // The stop begins as far from the entry as the target.
  complete([entry, target]) {
    // Without both points there is nothing to mirror, so the list stays empty.
    if (!entry || !target) return [];
    // Mirrors the target at the entry: 100 and 110 give a stop at 90, which makes the ratio 1.00.
    return [entry, target, { time: target.time, price: 2 * entry.price - target.price }];
  },
};
