/*
 * Plays presses and drags through the input of a real tool and checks the pixels of the drawing
 * that results. Each press gets the points that the step before it left, as on a chart. `pressed`
 * runs press, move and release in that order and stops as soon as a step is whole. A number as the
 * result means that the drawing wasn't finished, and tells how many points were left.
 */
import { expect, test } from 'vitest';
import type { ToolKey } from './DrawingTool';
import { pointsOf } from './drawingPoints';
import { DRAWING_TOOLS } from './drawingTools';
import { newDrawing } from './newDrawing';
import { POINT_INPUTS, type PointerOn, type Step } from './pointInputs';
import { type Place, pointAt, SAMPLE_SPACE as space } from './sampleDrawings';

/** A press, and where it is dragged to. `twice` marks the second click of a double click. */
type Press = readonly [from: Place, to?: Place | 'twice'];

const pointer = ([x, y]: Place, isSecondClick = false): PointerOn => ({
  x,
  y,
  space,
  point: pointAt([x, y]),
  isSecondClick,
  slop: 5,
});

/** Pixels of the finished drawing's points, or the number of points if it isn't finished. */
function pressed(key: ToolKey, presses: readonly Press[]): readonly Place[] | number {
  const tool = DRAWING_TOOLS.find((each) => each.key === key);
  if (!tool) throw new Error(key);
  const input = POINT_INPUTS[tool.input];
  let step: Step = { points: [] };
  for (const [from, to] of presses) {
    step = input.press(step.points, pointer(from, to === 'twice'), tool);
    // A press that finishes the drawing gets no release, which could otherwise replace the
    // finished step.
    if (step.isWhole) break;
    const end = pointer(to === undefined || to === 'twice' ? from : to);
    // Inputs without `move` keep their points during a drag.
    if (to !== undefined) step = { points: input.move?.(step.points, end) ?? step.points };
    // A press that gave up leaves no points, so there is nothing to release.
    if (step.points.length > 0) step = input.release?.(step.points, end, pointer(from), tool) ?? step;
    if (step.isWhole) break;
  }
  const drawing = step.isWhole && newDrawing(tool, step.points);
  // Converts back to pixels: A is stored as time 600 and price 200, and is read as 100, 100 again.
  return drawing ? pointsOf(drawing).map(({ time, price }) => [space.x(time), space.y(price)]) : step.points.length;
}

const A: Place = [100, 100];
/**
 * About 4.2 pixels from A, which is within the slop of 5 and so counts as the same place.
 */
const NEAR_A: Place = [103, 103];
const B: Place = [200, 150];
const C: Place = [250, 50];

// For `position`, B is 50 pixels below A, so the expected stop is 50 above it, at 50. The drag to
// 200, 109 goes far beyond the slop but is just 9 pixels high, so it is the height that rejects
// it.
test.each<[string, ToolKey, readonly Press[], readonly Place[] | number]>([
  ['by dragging', 'trend', [[A, B]], [A, B]],
  ['with two presses', 'trend', [[A], [B]], [A, B]],
  ['not with two presses at one place', 'trend', [[A], [NEAR_A]], 0],
  ['with a stop as far away as the target', 'position', [[A, B]], [A, B, [200, 50]]],
  ['not without height', 'position', [[A, [200, 109]]], 0],
  ['by dragging a line, then a press', 'channel', [[A, B], [C]], [A, B, C]],
  ['not by presses alone', 'channel', [[A], [B], [C]], 0],
  ['with three presses', 'fibext', [[A], [NEAR_A], [B], [C]], [A, B, C]],
  ['with a drag and a press', 'fibext', [[A, B], [C]], [A, B, C]],
  ['with a press for each point', 'pat_abcd', [[A], [B], [C], [A]], [A, B, C, A]],
  ['not before the last one', 'pat_abcd', [[A], [B], [C]], 3],
  ['until a double click', 'polyline', [[A], [B], [C], [C, 'twice']], [A, B, C]],
  ['not with a double click at its start', 'polyline', [[A], [A, 'twice']], 2],
  ['in one go', 'brush', [[A, B]], [A, B]],
  ['not without moving', 'brush', [[A, A]], 0],
])('a drawing is finished %s: %s %j', (_, key, presses, points) => {
  expect(pressed(key, presses)).toEqual(points);
});

test('ending a polyline that has only one point drops it', () => {
  // Calls `close` directly, since `pressed` ends a polyline by a double click only.
  const close = (...places: readonly Place[]) => POINT_INPUTS.polyline.close?.(places.map(pointAt));
  expect([close(A, B)?.isWhole, close(A)?.points]).toEqual([true, []]);
});
