// @vitest-environment happy-dom
import { beforeAll, expect, test, vi } from 'vitest';
import { DOUBLE_CLICK_MS } from '#base/doubleClick';
import { placesOf } from './focusNear';
import { ignoreHeldEnter } from './ignoreHeldEnter';
import { standInFor } from './keepFocusNear';
import { overlayRoot } from './overlays/overlayRoot';

beforeAll(ignoreHeldEnter);

/** Returns whether the control may act on the key. */
const press = (control: Element, repeat = false) =>
  control.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true, repeat }));

test('a second Enter right after a dialog has closed does not open it again, a later one does', () => {
  // The clock stands still, so all presses count as immediate until the mock is moved on.
  const now = vi.spyOn(performance, 'now').mockReturnValue(10_000);
  const [edit, save] = [document.createElement('button'), document.createElement('button')];
  document.body.append(edit);
  overlayRoot().append(save);
  expect(press(edit)).toBe(true);
  expect(press(edit, true), 'held down').toBe(false);
  expect(press(save)).toBe(true);
  // The last accepted Enter was inside the overlay and this button is outside it, so the key
  // counts as left over. That is decided by the recorded press, which is why the dialog's button
  // needn't be removed here.
  expect(press(edit)).toBe(false);
  edit.dispatchEvent(new KeyboardEvent('keydown', { key: 'Tab', bubbles: true }));
  expect(press(edit), 'after another key').toBe(true);
  expect(press(save)).toBe(true);
  expect(press(edit)).toBe(false);
  // One millisecond more than the limit after the press at 10,000, because a difference equal to
  // the limit is still held back.
  now.mockReturnValue(10_001 + DOUBLE_CLICK_MS);
  expect(press(edit)).toBe(true);
});

test('a second Enter right after the pressed control has gone does not press its replacement', () => {
  const [row, add, choose] = [
    document.createElement('p'),
    document.createElement('button'),
    document.createElement('button'),
  ];
  row.append(add);
  document.body.append(row);
  const places = placesOf(add);
  expect(press(add)).toBe(true);
  add.replaceWith(choose);
  standInFor(places);
  expect(press(choose)).toBe(false);
});
