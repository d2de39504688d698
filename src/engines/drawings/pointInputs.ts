import type { ChartSpace } from '#engines/ChartSpace';
import type { ChartPoint } from './Drawing';
import type { Pixel } from './DrawingShape';
import type { DrawingTool, ToolInput } from './DrawingTool';
import { exactTime } from './exactTime';
import { patternLabels } from './patternLabels';

/** Position of the pointer on the chart. */
export interface PointerOn extends Pixel {
  readonly space: ChartSpace;
  readonly point: ChartPoint;
  readonly isSecondClick: boolean;
  /** Pixels within which a press counts as the same point. */
  readonly slop: number;
}

/** Points so far; empty if the drawing was given up. */
export interface Step {
  readonly points: readonly ChartPoint[];
  readonly isWhole?: boolean;
}

export const GIVEN_UP: Step = { points: [] };

/** Turns presses and drags into the points of a drawing. */
interface PointInput {
  press(points: readonly ChartPoint[], at: PointerOn, tool: DrawingTool): Step;
  /** Called when the pointer is released. `from` is where it was pressed. */
  release?(points: readonly ChartPoint[], at: PointerOn, from: Pixel, tool: DrawingTool): Step;
  /** Called while the pointer moves, held down. */
  move?(points: readonly ChartPoint[], at: PointerOn): readonly ChartPoint[];
  /** Whether Backspace removes the last point. */
  readonly hasUndo?: boolean;
  /** Ends a drawing whose number of points is up to the user. */
  close?(points: readonly ChartPoint[]): Step;
}

const pixelsFrom = ({ time, price }: ChartPoint, { x, y, space }: PointerOn): number =>
  Math.hypot(space.x(time) - x, space.y(price) - y);

const onePress: PointInput = { press: (_, { point }) => ({ points: [point], isWhole: true }) };

function finishTwo(first: ChartPoint, at: PointerOn, { leastHeight = 0 }: DrawingTool): Step {
  const isMeant = pixelsFrom(first, at) > at.slop && Math.abs(at.space.y(first.price) - at.y) >= leastHeight;
  return isMeant ? { points: [first, at.point], isWhole: true } : GIVEN_UP;
}

/** A drag, or two presses. */
const twoPoints: PointInput = {
  press: ([first], at, tool) => (first ? finishTwo(first, at, tool) : { points: [at.point] }),
  release([first], at, from, tool) {
    if (!first) return GIVEN_UP;
    const isDrag = Math.hypot(at.x - from.x, at.y - from.y) > at.slop;
    return isDrag ? finishTwo(first, at, tool) : { points: [first] };
  },
};

/** A line by dragging, then a press for the third point. */
const lineAndPoint: PointInput = {
  press: (points, { point }) => ({ points: [...points, point], isWhole: points.length === 2 }),
  release(points, at) {
    const [first, second] = points;
    if (!first || second) return { points };
    return pixelsFrom(first, at) < at.slop ? GIVEN_UP : { points: [first, at.point] };
  },
};

const withSecond = (first: ChartPoint, at: PointerOn): Step => ({
  points: pixelsFrom(first, at) < at.slop ? [first] : [first, at.point],
});

/** Three presses, of which the first two can be one drag. */
const threePoints: PointInput = {
  press(points, at) {
    const [first, second] = points;
    if (!first) return { points: [at.point] };
    return second ? { points: [first, second, at.point], isWhole: true } : withSecond(first, at);
  },
  release(points, at) {
    const [first, second] = points;
    return first && !second ? withSecond(first, at) : { points };
  },
};

/** A press for each point of the pattern. */
const pattern: PointInput = {
  press(before, { point }, { variant }) {
    const points = [...before, point];
    return { points, isWhole: points.length === patternLabels(variant).length };
  },
  hasUndo: true,
};

/** Any number of presses, ended by a double click or by `close`. */
const polyline: PointInput = {
  press: (points, { point, isSecondClick }) =>
    isSecondClick && points.length >= 2 ? { points, isWhole: true } : { points: [...points, point] },
  hasUndo: true,
  close: (points) => (points.length >= 2 ? { points, isWhole: true } : GIVEN_UP),
};

const STROKE_STEP_PIXELS = 3;

/** The point under the pointer. A stroke doesn't snap to the bars. */
const under = ({ x, space, point }: PointerOn): ChartPoint => ({ time: exactTime(space, x), price: point.price });

/** One stroke, with the pointer held down. */
const freehand: PointInput = {
  press: (_, at) => ({ points: [under(at)] }),
  move(points, at) {
    const last = points.at(-1);
    return last && pixelsFrom(last, at) < STROKE_STEP_PIXELS ? points : [...points, under(at)];
  },
  release: (points) => (points.length >= 2 ? { points, isWhole: true } : GIVEN_UP),
};

export const POINT_INPUTS: { readonly [input in ToolInput]: PointInput } = {
  point: onePress,
  twoPoints,
  lineAndPoint,
  threePoints,
  pattern,
  polyline,
  freehand,
};
