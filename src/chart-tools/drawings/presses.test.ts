// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import type { PointerAt } from '#charting/PressLayer';
import type { Drawing } from '#engines/drawings/Drawing';
import type { ToolKey } from '#engines/drawings/DrawingTool';
import { FIB_DEFAULT_CONFIG, FIBEXT_DEFAULT_CONFIG } from '#engines/drawings/fibConfig';
import { drawnAt, type Place, pointAt, SAMPLE_SPACE } from '#engines/drawings/sampleDrawings';
import { createDrawingDesk } from './createDrawingDesk';
import { drawingList } from './drawingList';
import { drawingPresses } from './drawingPresses';
import { selectionPresses } from './selectionPresses';

/**
 * The stores below are shared by all tests in this file, so a test that subscribes or changes them
 * has to be undone, by itself or by `beforeEach`.
 */
const chart = { space: SAMPLE_SPACE, bars: { list: [] } };
const list = drawingList('BTCUSDT');
const desk = createDrawingDesk(() => SAMPLE_SPACE);
const tools = drawingPresses(chart, desk);
const selection = selectionPresses(chart, desk, () => ({
  fibonacci: FIB_DEFAULT_CONFIG,
  fibext: FIBEXT_DEFAULT_CONFIG,
}));

/**
 * A single mouse click without Shift, unless `more` says otherwise.
 */
const at = ([x, y]: Place, more: Partial<PointerAt> = {}): PointerAt => ({
  x,
  y,
  pointer: 'mouse',
  shiftKey: false,
  clicks: 1,
  ...more,
});
/**
 * Presses and lifts at one place without moving. The result of the press is returned, so that a
 * test can tell null, which leaves the press to others, from an object, which takes it.
 */
const press = (place: Place, more?: Partial<PointerAt>) => {
  const drag = selection.press?.(at(place, more));
  drag?.end?.(at(place), 'lifted');
  return drag;
};
const key = (name: string, more: KeyboardEventInit = {}) => new KeyboardEvent('keydown', { key: name, ...more });
const selected = () => desk.getState().selected;
const drawings = () => list.getState().drawings;

/**
 * The tests rely on the id of each sample being its type. In the sample space a price is 300 - y,
 * so this line lies at 200 and the box spans 100 to 50.
 */
const line = drawnAt('trend', [100, 100], [200, 100]);
const box: Drawing = { ...drawnAt('rectangle', [100, 200], [200, 250]), locked: true };
const text = drawnAt('text', [300, 50]);

// Tests change the list, and one leaves the desk on another pair, so pair, tool and drawings are
// set again each time.
beforeEach(() => {
  desk.show('BTCUSDT');
  desk.chooseTool(null);
  list.change(() => [line, box, text]);
});

test('nothing but the painters is called while a drawing is dragged', () => {
  const listener = vi.fn();
  // This place is the right end of the line, so the press takes the handle of `p2` and `p1` stays.
  const drag = selection.press?.(at([200, 100]));
  // Subscribed only after the press, since the press itself changes the selection and would call
  // the listener.
  const stops = [list.subscribe(listener), desk.subscribe(listener)];
  for (const y of [110, 120, 130]) drag?.move?.(at([200, y]));
  expect(listener).not.toHaveBeenCalled();
  // The list in `held` has just the dragged drawing, with its new price of 170.
  expect(list.held.getState().drawings).toMatchObject([{ p2: pointAt([200, 130]).price }]);
  drag?.end?.(at([200, 130]), 'lifted');
  // Dropping changes the list once. Emptying `held` is not counted, as it is a store of its own.
  expect(listener).toHaveBeenCalledTimes(1);
  expect(drawings()).toEqual([{ ...line, p2: pointAt([200, 130]).price }, box, text]);
  for (const stop of stops) stop();
});

test('a second finger puts a dragged drawing back', () => {
  // Halfway along the line there is no handle, so the whole drawing is dragged.
  const drag = selection.press?.(at([150, 100]));
  drag?.move?.(at([150, 160]));
  drag?.end?.(at([150, 160]), 'undone');
  expect([drawings(), list.held.getState().drawings]).toEqual([[line, box, text], []]);
});

test('a drawing stays where it was if the chart shows another pair before it is dropped', () => {
  const drag = selection.press?.(at([150, 100]));
  // The drag began on the other pair's list, and `drawings` goes on reading that one.
  desk.show('ETHUSDT');
  drag?.move?.(at([150, 160]));
  drag?.end?.(at([150, 160]), 'lifted');
  expect([drawings(), list.held.getState().drawings]).toEqual([[line, box, text], []]);
});

test('Shift selects several drawings, which move together, locked ones too', () => {
  press([150, 100]);
  press([150, 225], { shiftKey: true });
  expect(selected()).toEqual(['trend', 'rectangle']);
  // Without Shift, a press on a drawing of the group keeps the group and puts the pressed one
  // last, hence the new order below.
  const drag = selection.press?.(at([150, 100]));
  drag?.move?.(at([170, 110]));
  drag?.end?.(at([170, 110]), 'lifted');
  expect(selected()).toEqual(['rectangle', 'trend']);
  // Ten pixels down take 10 off each price: the line goes from 200 to 190 and the box from 100 and
  // 50 to 90 and 40. The text was not selected and stays.
  expect(drawings()).toMatchObject([{ p1: 190 }, { p1: 90, p2: 40 }, text]);
  // Shift on a selected drawing takes it out again. The places are those after the move, 20 to the
  // right and 10 down.
  press([170, 110], { shiftKey: true });
  press([170, 235], { shiftKey: true });
  expect(selected()).toEqual([]);
});

test('a finger moves a drawing only after a tap has selected it', () => {
  const finger = at([150, 100], { pointer: 'touch' });
  // Null leaves the finger to the chart, and the selection stays empty.
  expect([selection.press?.(finger), selected()]).toEqual([null, []]);
  expect([selection.tap?.(finger), selected()]).toEqual([true, ['trend']]);
  // The same finger at the same place now gets a drag, because the tap has selected the line.
  const drag = selection.press?.(finger);
  drag?.move?.(at([150, 160]));
  drag?.end?.(at([150, 160]), 'lifted');
  expect(drawings()).toMatchObject([{ p1: 140, p2: 140 }, box, text]);
});

test('a locked drawing can be selected but not dragged, and a finger on it scrolls the chart', () => {
  // A locked drawing takes the mouse press and is selected, but the object returned has no `move`.
  expect(press([150, 225])?.move).toBeUndefined();
  expect(selected()).toEqual(['rectangle']);
  expect(press([150, 225], { pointer: 'touch' })).toBeNull();
});

test('a double click edits a text, unless it is locked', () => {
  press([305, 50], { clicks: 2 });
  expect(desk.getState().label).toMatchObject({ of: 'text', text: 'Hello' });
  // Saving trims the text, so the space and the line break are gone in the list.
  desk.saveLabel(' Bye\n');
  expect(drawings().at(-1)).toEqual({ ...text, text: 'Bye' });
  desk.toggleLock();
  press([305, 50], { clicks: 2 });
  // Null shows two things: saving has closed the first editor, and the double click on the locked
  // text has opened none.
  expect(desk.getState().label).toBeNull();
});

test('each copy goes a step further, and Delete removes all selected drawings', () => {
  press([150, 225]);
  selection.key?.(key('c', { ctrlKey: true }));
  // An upper-case V and the Meta key work as well as the lower-case c with Ctrl above.
  for (const _ of [1, 2]) selection.key?.(key('V', { metaKey: true }));
  // The first three are the samples. Each copy lies 20 lower in price than the one before, 100 to
  // 80 to 60, and is unlocked although the box is locked.
  expect(drawings().slice(3)).toMatchObject([
    { type: 'rectangle', p1: 80, locked: false },
    { type: 'rectangle', p1: 60, locked: false },
  ]);
  // Shift adds the line to the selection, so Delete takes two of the five drawings.
  press([150, 100], { shiftKey: true });
  expect(selection.key?.(key('Delete'))).toBe(true);
  expect(drawings()).toHaveLength(3);
  // Without a selection the key is left to others.
  expect(selection.key?.(key('Delete'))).toBe(false);
});

test('keys change an unfinished drawing, Escape then puts the tool away, and other keys are left to others', () => {
  // Chooses a tool and sets one point per place, each by a press and a lift.
  const start = (tool: ToolKey, ...places: readonly Place[]) => {
    desk.chooseTool(tool);
    for (const place of places) tools.press?.(at(place))?.end?.(at(place), 'lifted');
  };
  const points = () => desk.getState().draft?.points.length ?? 0;
  expect(tools.key?.(key('Backspace'))).toBe(false);
  start('pat_xabcd', [10, 10], [40, 40]);
  expect([tools.key?.(key('Backspace')), points()]).toEqual([true, 1]);
  // The first Escape drops the points but keeps the tool.
  expect([tools.key?.(key('Escape')), points(), desk.getState().tool]).toEqual([true, 0, 'pat_xabcd']);
  // The array is evaluated from left to right, so the tool is read between the two Escapes: the
  // second puts it away, and the third finds nothing to do.
  expect([tools.key?.(key('Escape')), desk.getState().tool, tools.key?.(key('Escape'))]).toEqual([true, null, false]);
  start('polyline', [10, 10], [40, 40]);
  // The menu press finishes a polyline with the points it has.
  expect([tools.menu?.(), desk.getState().tool]).toEqual([true, null]);
  expect(drawings().at(-1)).toMatchObject({ type: 'polyline', pts: { length: 2 } });
});

test('a pinch draws nothing, although its first finger did', () => {
  desk.chooseTool('horizontal');
  // One point completes this tool, so the press alone adds a fourth drawing and puts the tool
  // away. Ending as undone has to take back both.
  const drag = tools.press?.(at([10, 10], { pointer: 'touch' }));
  expect([drawings().length, desk.getState().tool]).toEqual([4, null]);
  drag?.end?.(at([10, 10]), 'undone');
  expect([drawings().length, desk.getState().tool]).toEqual([3, 'horizontal']);
});
