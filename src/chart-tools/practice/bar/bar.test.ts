/*
 * Checks two pure rules of the practice bar: which state wins when several apply, and where a
 * dragged bar may end up.
 */
import { expect, test } from 'vitest';
import { clampFloatingPanel } from './clampFloatingPanel';
import { practiceBarState } from './practiceBarState';

test('an open position comes before a waiting order, and that before a draft', () => {
  expect(practiceBarState(true, true, true)).toBe('position');
  expect(practiceBarState(false, true, true)).toBe('pending');
  expect(practiceBarState(false, false, true)).toBe('ready');
  expect(practiceBarState(false, false, false)).toBe('start');
});

// The furthest place is the window less the bar less the margin of 8: 1440 - 400 - 8 = 1032 across
// and 900 - 60 - 8 = 832 down.
test.each([
  ['past the right and lower edge', { x: 1400, y: 890 }, { x: 1032, y: 832 }],
  ['past the left and upper edge', { x: -50, y: 2 }, { x: 8, y: 8 }],
  ['in the window', { x: 500, y: 300 }, { x: 500, y: 300 }],
])('a bar that is dragged %s stays visible as a whole', (_, dropped, kept) => {
  expect(clampFloatingPanel(dropped, { width: 400, height: 60 }, { width: 1440, height: 900 })).toEqual(kept);
});

// Here the furthest place would be 320 - 400 - 8 = -88, so the margin of 8 wins. The height has
// room, and y stays at 100.
test('a bar wider than the window shows its beginning', () => {
  const kept = clampFloatingPanel({ x: 100, y: 100 }, { width: 400, height: 60 }, { width: 320, height: 600 });
  expect(kept).toEqual({ x: 8, y: 100 });
});
