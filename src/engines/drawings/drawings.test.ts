/*
 * Checks drawings through their public functions: picking, dragging handles, moving, the magnet,
 * validation of stored records, and labels. Most tests give places as pixels, which `drawnAt`
 * turns into a drawing. They then either pick at a pixel, or change the drawing and turn its
 * points back into pixels with `placesOf`. All of this goes through the one shared `space`, so
 * expected values can be read as positions on the chart. No test depends on another one.
 */
import { expect, test } from 'vitest';
import { drawLineLabels } from './canvasMarks';
import type { Drawing } from './Drawing';
import { isDrawing, pointsOf, withPoints } from './drawingPoints';
import { FIB_DEFAULT_CONFIG, FIBEXT_DEFAULT_CONFIG, type FibConfig } from './fibConfig';
import { magnetSnap } from './magnetSnap';
import { moveHandle } from './moveHandle';
import { type DrawingPick, MOUSE_PICK_RADII, pickDrawing, TOUCH_PICK_RADII } from './pickDrawing';
import { restyled } from './restyled';
import { drawnAt, type Place, pointAt, SAMPLE_SPACE as space } from './sampleDrawings';
import { sanitizeLabel, snapFontSize } from './textLabel';
import { translateDrawing } from './translateDrawing';

/**
 * Only the retracement settings can be varied; extensions keep their defaults.
 */
const around = (fibonacci: FibConfig = FIB_DEFAULT_CONFIG) => ({
  space,
  fibs: { fibonacci, fibext: FIBEXT_DEFAULT_CONFIG },
});
/**
 * With a single drawing and none selected, any pick at all means that this one was hit, by a
 * handle or by its body.
 */
const find = (drawing: Drawing, [x, y]: Place, fibonacci?: FibConfig) =>
  pickDrawing([drawing], undefined, around(fibonacci), { x, y }) !== null;
const named = (pick: DrawingPick | null) => pick && [pick.drawing.id, pick.handle];
/**
 * The way back from a drawing to pixels. A time or price that the type lacks is read as 0, so only
 * the other coordinate of such a place means anything.
 */
const placesOf = (drawing: Drawing): readonly Place[] =>
  pointsOf(drawing).map(({ time, price }) => [space.x(time), space.y(price)]);

const DIAGONAL: readonly Place[] = [
  [100, 100],
  [200, 200],
];
/**
 * The place (150, 150) lies in the opening of this V, about 22 pixels from either side. That makes
 * it a miss for paths that are picked by their lines.
 */
const ZIGZAG: readonly Place[] = [
  [100, 100],
  [150, 200],
  [200, 100],
];

// Many misses lie only just out of reach: a horizontal line at y = 150 is found at 155 but not at
// 157. Others tell similar types apart: a ray goes on beyond its second point but not behind its
// first, while an extended line does both.
test.each<[Drawing['type'], readonly Place[], hit: Place, miss: Place]>([
  ['horizontal', [[0, 150]], [390, 155], [300, 157]],
  ['hray', [[200, 150]], [390, 155], [185, 150]],
  ['vertical', [[200, 0]], [205, 290], [207, 10]],
  ['text', [[200, 150]], [210, 158], [200, 170]],
  ['trend', DIAGONAL, [150, 156], [220, 220]],
  ['arrow', DIAGONAL, [150, 144], [80, 80]],
  ['ray', DIAGONAL, [290, 290], [80, 80]],
  ['extended', DIAGONAL, [10, 10], [100, 120]],
  ['rectangle', DIAGONAL, [180, 120], [207, 150]],
  [
    'ellipse',
    [
      [100, 100],
      [200, 140],
    ],
    [150, 120],
    [100, 140],
  ],
  [
    'circle',
    [
      [100, 100],
      [150, 100],
    ],
    [100, 55],
    [140, 140],
  ],
  ['measure', DIAGONAL, [205, 180], [207, 150]],
  ['polyline', ZIGZAG, [175, 150], [150, 150]],
  ['pattern', ZIGZAG, [125, 150], [150, 150]],
  ['brush', ZIGZAG, [102, 104], [150, 150]],
  [
    'channel',
    [
      [100, 100],
      [200, 100],
      [100, 150],
    ],
    [150, 125],
    [150, 157],
  ],
  [
    'pitchfork',
    [
      [50, 150],
      [100, 100],
      [100, 200],
    ],
    [390, 120],
    [70, 120],
  ],
  [
    'position',
    [
      [350, 150],
      [390, 100],
      [390, 180],
    ],
    [370, 120],
    [340, 120],
  ],
  // The 161.8 % level is at y = 38.
  ['fibonacci', DIAGONAL, [150, 38], [210, 38]],
  // The 100 % level repeats the first move from the third point on, and reaches the right edge.
  [
    'fibext',
    [
      [100, 100],
      [150, 200],
      [200, 150],
    ],
    [390, 250],
    [90, 250],
  ],
])('%s %j is found at %j, not at %j', (type, places, hit, miss) => {
  const drawing = drawnAt(type, ...places);
  // Both results are compared at once, so a failure shows whether the hit, the miss or both went
  // wrong.
  expect([find(drawing, hit), find(drawing, miss)]).toEqual([true, false]);
});

test('Fibonacci levels that extend to the edges can be picked there', () => {
  // The 50 % level is at y = 150. By default its line runs from x = 100 to 200, so x = 10 is on it
  // only when lines extend to both edges.
  const drawing = drawnAt('fibonacci', ...DIAGONAL);
  expect(find(drawing, [10, 150])).toBe(false);
  expect(find(drawing, [10, 150], { ...FIB_DEFAULT_CONFIG, lineExtend: 'full' })).toBe(true);
});

// Labels start 6 pixels after the visible start of the line, or 66 pixels before it: 100 becomes
// 106 or 34. The 66 fits ten figures of width 6 and a gap of 6. A line from 50 has no room for
// that on its left, so its label stays at 56.
test.each<[string, from: number, to: number, lastHandle: number, x: number | undefined]>([
  ['at the left end', 100, 300, 300, 106],
  ['before lines that are too short', 100, 160, 160, 34],
  ['before lines at the chart’s edge', 350, 400, 500, 284],
  ['at the left end without room before it', 50, 110, 110, 56],
  ['at the edge for lines that begin beyond it', -50, 300, 300, 6],
  ['nowhere for lines left of the chart', -150, -50, -50, undefined],
  ['nowhere for lines right of the chart', 450, 550, 550, undefined],
])('figures of lines stand %s', (_, from, to, lastHandle, x) => {
  const drawn: number[] = [];
  const g: CanvasRenderingContext2D = Object.create({
    measureText: () => ({ width: 6 }),
    fillRect() {},
    fillText: (_: string, at: number) => drawn.push(at),
  });
  const palette = { line: '', preview: '', selected: '', handle: '', bg: '', isLight: false };
  const sheet = { ...around(), palette, g };
  drawLineLabels(sheet, from, to, lastHandle, [{ text: '0123456789', y: 10, color: '#ffffff' }]);
  // If no label was drawn, the list is empty and its first entry is undefined, which is what the
  // last two rows expect.
  expect(drawn[0]).toBe(x);
});

test('an ellipse that is too flat to be seen can’t be picked', () => {
  // The place is within a pixel of the ellipse, so distance can't be the reason for the miss.
  expect(find(drawnAt('ellipse', [100, 100], [200, 101]), [150, 100])).toBe(false);
});

test('handles are picked before drawings, the selected drawing before others, and then the oldest', () => {
  const box = drawnAt('rectangle', ...DIAGONAL);
  // The same box under another id, later in the list. It can win only by being selected.
  const other = { ...box, id: 'newer' };
  const line = drawnAt('trend', [150, 150], [300, 150]);
  const pick = (at: Place, selected?: string, radii = MOUSE_PICK_RADII) =>
    named(pickDrawing([box, other, line], selected, around(), { x: at[0], y: at[1] }, radii));
  expect(pick([120, 160])).toEqual(['rectangle', null]);
  expect(pick([120, 160], 'newer')).toEqual(['newer', null]);
  // This place is inside both boxes too, but the first handle of the line is 2 pixels away.
  expect(pick([152, 150])).toEqual(['trend', 0]);
  // Only a selected rectangle has handles at its other two corners.
  expect(pick([100, 200])).toEqual(['rectangle', null]);
  expect(pick([100, 200], 'newer')).toEqual(['newer', 2]);
  // 15 pixels from the line's end: too far for the mouse, near enough for a finger.
  expect([pick([300, 165]), pick([300, 165], undefined, TOUCH_PICK_RADII)]).toEqual([null, ['trend', 1]]);
});

// Handles 2 and 3 of a rectangle are corners that no stored point has. Each takes its x from one
// point and its y from the other, so dragging one changes both points.
test.each<[Drawing['type'], readonly Place[], handle: number, after: readonly Place[]]>([
  [
    'trend',
    DIAGONAL,
    1,
    [
      [100, 100],
      [50, 60],
    ],
  ],
  [
    'rectangle',
    DIAGONAL,
    2,
    [
      [50, 100],
      [200, 60],
    ],
  ],
  [
    'rectangle',
    DIAGONAL,
    3,
    [
      [100, 60],
      [50, 200],
    ],
  ],
  [
    'polyline',
    ZIGZAG,
    1,
    [
      [100, 100],
      [50, 60],
      [200, 100],
    ],
  ],
  // Handle 3 is the left side of the box.
  [
    'position',
    [
      [100, 150],
      [200, 100],
      [100, 180],
    ],
    3,
    [
      [50, 150],
      [200, 100],
      [50, 180],
    ],
  ],
  [
    'position',
    [
      [100, 150],
      [200, 100],
      [200, 180],
    ],
    2,
    [
      [100, 150],
      [200, 100],
      [50, 60],
    ],
  ],
])('%s %j with handle %i at (50, 60) becomes %j', (type, places, handle, after) => {
  // The pointer is passed both as a pixel and as the chart point under it.
  const moved = moveHandle(drawnAt(type, ...places), handle, { x: 50, y: 60, ...pointAt([50, 60]) }, space);
  expect(placesOf(moved)).toEqual(after);
});

test('a resized text stays centred on its price and never turns over, and another font size resets its box', () => {
  const text = drawnAt('text', [100, 100]);
  const resize = (handle: number, x: number, y: number) =>
    moveHandle(text, handle, { x, y, ...pointAt([x, y]) }, space);
  // The bottom edge is 30 pixels below the price at y = 100, and the box grows equally upwards, so
  // it is 60 high.
  expect(resize(3, 197, 130)).toEqual({ ...text, boxW: 100, boxH: 60 });
  // A side handle changes one dimension only. So near to the text's own x, the width stops at 24.
  expect(resize(1, 101, 130)).toEqual({ ...text, boxW: 24 });
  expect(resize(2, 100, 90)).toEqual({ ...text, boxH: 20 });
  expect(restyled({ ...text, ...resize(3, 197, 130) }, { fontSize: 20 })).toEqual({ ...text, style: { fontSize: 20 } });
});

test('a moved drawing keeps its shape, with points between bars and beyond the last one too', () => {
  const stroke = drawnAt('brush', [103, 100], [107, 105]);
  // Sideways, a drawing moves by whole bars: 22 pixels become 20, and 3 become none. Both points
  // move equally, so the stroke keeps its width of 4 even though it lies between bars. Prices
  // follow the pointer exactly.
  expect(placesOf(translateDrawing(stroke, 22, -10, space))).toEqual([
    [123, 90],
    [127, 95],
  ]);
  expect(placesOf(translateDrawing(stroke, 3, 0, space))).toEqual(placesOf(stroke));
  // Times go on beyond the last bar.
  expect(placesOf(translateDrawing(drawnAt('vertical', [295, 0]), 50, 0, space))[0]?.[0]).toBe(345);
});

test('a drawing is not moved to an invalid price', () => {
  const line = drawnAt('trend', ...DIAGONAL);
  // `isDrawing` rejects the NaN, so the very same object comes back. `toBe` checks this identity,
  // not just equal contents.
  expect(withPoints(line, [{ time: 0, price: Number.NaN }])).toBe(line);
});

test('the magnet snaps to the nearest price of the nearest bar', () => {
  const bar = (time: number, open: number, high: number, low: number, close: number) => ({
    time,
    open,
    high,
    low,
    close,
    volume: 1,
  });
  const bars = [bar(0, 10, 20, 5, 15), bar(60, 15, 30, 12, 28)];
  // Time 30 is equally far from both bars, so the earlier one counts. Of its prices, 20 is nearest
  // to 19.
  expect(magnetSnap({ time: 30, price: 19 }, bars)).toEqual({ time: 0, price: 20 });
  expect(magnetSnap({ time: 31, price: 19 }, bars)).toEqual({ time: 60, price: 15 });
  // Beyond the last bar the point goes back to that bar; without bars it stays where it is.
  expect(magnetSnap({ time: 900, price: 99 }, bars)).toEqual({ time: 60, price: 30 });
  expect(magnetSnap({ time: 900, price: 99 }, [])).toEqual({ time: 900, price: 99 });
});

// The type `constructor` is refused because shapes are looked up in a `Map`. A plain object would
// find an inherited property under that name.
test.each<[string, unknown, boolean]>([
  ['whole', { id: 'a', type: 'trend', t1: 1, p1: 2, t2: 3, p2: 4 }, true],
  ['without a price', { id: 'a', type: 'trend', t1: 1, p1: 2, t2: 3 }, false],
  ['without an id', { type: 'vertical', time: 1 }, false],
  ['of an unknown type', { id: 'a', type: 'cloud', time: 1, price: 2 }, false],
  ['named like something that every object has', { id: 'a', type: 'constructor' }, false],
  ['a text that is a number', { id: 'a', type: 'text', time: 1, price: 2, text: 3 }, false],
  ['a path of one point', { id: 'a', type: 'polyline', pts: [{ t: 1, p: 2 }] }, false],
  ['a path that is no list', { id: 'a', type: 'brush', pts: 'path' }, false],
  ['nothing', null, false],
])('only a whole record is accepted as a drawing: %s', (_, record, isSound) => {
  expect(isDrawing(record)).toBe(isSound);
});

test('a label becomes one short line, and its font size one that exists', () => {
  expect(sanitizeLabel(' a\t\nb  c ')).toBe('a b c');
  // The space is the 120th character, so this also shows that a cut label doesn't end in a space.
  expect(sanitizeLabel(`${'x'.repeat(119)} ${'y'.repeat(30)}`)).toBe('x'.repeat(119));
  // Numeric text counts as a number, and what can't be read as one gives 13.
  expect([12, 14.5, '40', 'big', undefined].map(snapFontSize)).toEqual([11, 13, 26, 13, 13]);
});
