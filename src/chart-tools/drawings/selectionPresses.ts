/*
 * Turns presses, taps and keys into changes of the selection and of the drawings' places. Each
 * pointer action first asks `pick` what lies under it. A drag writes only to the list's `held`
 * store while it moves, and the list itself changes once, when the drag ends. The last id in
 * `selected` is the drawing picked with preference and shown in the panels, so the order of the
 * ids matters.
 */
import { isBackCloseEntry } from '#base/address';
import type { PointerAt, PressLayer } from '#charting/PressLayer';
import type { Drawing } from '#engines/drawings/Drawing';
import type { FibConfigs } from '#engines/drawings/fibConfig';
import { magnetSnap } from '#engines/drawings/magnetSnap';
import { moveHandle } from '#engines/drawings/moveHandle';
import { MOUSE_PICK_RADII, pickDrawing, TOUCH_PICK_RADII } from '#engines/drawings/pickDrawing';
import { translateDrawing } from '#engines/drawings/translateDrawing';
import type { DrawingDesk } from './createDrawingDesk';
import type { DrawnChart } from './DrawnChart';
import { drawingList } from './drawingList';
import { labelPlace } from './labelPlace';

/** Selects and moves drawings while no tool is chosen. */
export function selectionPresses(host: DrawnChart, desk: DrawingDesk, fibs: () => FibConfigs): PressLayer {
  const { getState: now, setState: set } = desk;
  const list = () => drawingList(now().symbol);

  // A finger gets other radii than a mouse. The last selected drawing is passed along, and without
  // a `space` there is nothing to pick from.
  function pick(at: PointerAt) {
    const { space } = host;
    const radii = at.pointer === 'touch' ? TOUCH_PICK_RADII : MOUSE_PICK_RADII;
    return space && pickDrawing(list().getState().drawings, now().selected.at(-1), { space, fibs: fibs() }, at, radii);
  }

  /** Moves one handle, or whole drawings by the same distance. */
  function dragged(before: readonly Drawing[], handle: number | null, from: PointerAt, { x, y }: PointerAt) {
    const { space } = host;
    // Without a space no place can be worked out. The empty list leaves `held` empty, so the
    // drawings appear where they are stored.
    if (!space) return [];
    // The distance is measured from where the press began and applied to the drawings as they were
    // then. Moves therefore don't add up: 10px and then 20px from the start give 20px, not 30px.
    if (handle === null) return before.map((each) => translateDrawing(each, x - from.x, y - from.y, space));
    const free = { time: space.time(x), price: space.price(y) };
    // The magnet acts on handles only; whole drawings follow the pointer freely.
    const to = { x, y, ...(now().hasMagnet ? magnetSnap(free, host.bars.list) : free) };
    return before.map((each) => moveHandle(each, handle, to, space));
  }

  return {
    // Null leaves the press to others, an empty object takes it without a drag, and an object with
    // `move` starts one. The order of the checks counts: a double click on a text comes before
    // Shift, and Shift before the rules for fingers and locks.
    press(from) {
      const found = pick(from);
      if (!found) return null;
      const { drawing, handle } = found;
      const { id } = drawing;
      const { selected } = now();
      if (drawing.type === 'text' && !drawing.locked && from.clicks > 1) {
        set({ selected: [id], label: { of: id, ...labelPlace(from), text: drawing.text } });
        return {};
      }
      if (from.shiftKey) {
        // Takes out an id that is there, or adds a new one at the end, where it becomes the
        // drawing that actions apply to.
        set({ selected: selected.includes(id) ? selected.filter((other) => other !== id) : [...selected, id] });
        return {};
      }
      // A finger that scrolls the chart must not move the drawings under it, nor be stopped by a locked one.
      if (from.pointer === 'touch' && (drawing.locked || !selected.includes(id))) return null;
      const isOfGroup = selected.length > 1 && selected.includes(id);
      // A press on a member keeps the group and moves that member to the end: with a, b and c
      // selected, pressing a gives b, c, a. Any other press selects the one drawing alone.
      set({ selected: isOfGroup ? [...selected.filter((other) => other !== id), id] : [id] });
      if (drawing.locked) return {};

      // Pair and list are fixed for the whole drag, so it never writes to the list of a pair
      // chosen meanwhile.
      const { symbol } = now();
      const { held, change, getState } = list();
      // Only the lock of the pressed drawing is checked, so locked members of a group move along.
      // A handle changes just its own drawing.
      const moving =
        isOfGroup && handle === null ? getState().drawings.filter((other) => selected.includes(other.id)) : [drawing];
      return {
        cursor: 'grabbing',
        isFirm: true,
        // Subscribers of the list are not called for each move, only those of `held`.
        move: (at) => held.setState({ drawings: dragged(moving, handle, from, at) }),
        // The held drawings are read before they are cleared. After a press without a move the map
        // is empty, and each drawing stays the same object.
        end(_, how) {
          const moved = new Map(held.getState().drawings.map((each) => [each.id, each]));
          held.setState({ drawings: [] });
          // The chart may show another pair by now, with other prices.
          if (how !== 'undone' && now().symbol === symbol)
            change((all) => all.map((each) => moved.get(each.id) ?? each));
        },
      };
    },
    // Replaces the whole selection. On a miss it stays, and false passes the tap on.
    tap(at) {
      const found = pick(at);
      if (found) set({ selected: [found.drawing.id] });
      return found !== null;
    },
    hover(at) {
      const found = now().tool === null && pick(at);
      return found ? (found.handle === null ? 'move' : 'pointer') : null;
    },
    // True means that the key was used here. Copy and paste answer for themselves, so an unused
    // one is also left to others.
    key({ key, ctrlKey, metaKey }) {
      const { selected } = now();
      if ((key === 'Delete' || key === 'Backspace') && selected.length > 0) {
        desk.removeAllSelected();
        return true;
      }
      // An open panel takes Escape first.
      if (key === 'Escape' && selected.length > 0 && !isBackCloseEntry()) {
        set({ selected: [] });
        return true;
      }
      if (!ctrlKey && !metaKey) return false;
      // The user wants to copy the selected text of the page.
      if (key.toLowerCase() === 'c') return !window.getSelection()?.toString() && desk.copy();
      return key.toLowerCase() === 'v' && desk.paste();
    },
  };
}
