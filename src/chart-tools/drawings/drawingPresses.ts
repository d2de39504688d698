/*
 * Turns presses, moves and keys on a chart into drawings while a tool is chosen. `read` converts a
 * pointer position to a time and price, the input kind of the tool works out the next points, and
 * `take` stores them as a draft or finishes the drawing. The draft lives in the desk's state, so
 * every handler asks for it anew; a press remembers only its start, the state before it and the id
 * of what it finished.
 */
import type { PointerAt, PressLayer } from '#charting/PressLayer';
import type { Draft } from '#engines/drawings/Draft';
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { DRAWING_TOOLS } from '#engines/drawings/drawingTools';
import { magnetSnap } from '#engines/drawings/magnetSnap';
import { newDrawing } from '#engines/drawings/newDrawing';
import { GIVEN_UP, POINT_INPUTS, type PointerOn, type Step } from '#engines/drawings/pointInputs';
import type { DrawingDesk } from './createDrawingDesk';
import type { DrawnChart } from './DrawnChart';
import { labelPlace } from './labelPlace';

const SLOP = { mouse: 5, pen: 5, touch: 12 } as const;

/**
 * Keeps a pointer that leaves the chart at its edge: with a width of 800, 830 becomes 800 and -5
 * becomes 0.
 */
const within = (value: number, most: number) => Math.min(most, Math.max(0, value));

/** Makes drawings of presses while a tool is chosen. */
export function drawingPresses(host: DrawnChart, desk: DrawingDesk): PressLayer {
  const { getState: now, setState: set } = desk;
  const toolInHand = () => DRAWING_TOOLS.find(({ key }) => key === now().tool);

  function read(at: PointerAt, { input }: DrawingTool): PointerOn | null {
    const { space } = host;
    if (!space) return null;
    const [x, y] = [within(at.x, space.width), within(at.y, space.height)];
    const free = { time: space.time(x), price: space.price(y) };
    const point = now().hasMagnet && input === 'twoPoints' ? magnetSnap(free, host.bars.list) : free;
    return { x, y, space, point, isSecondClick: at.clicks > 1, slop: SLOP[at.pointer] };
  }

  /** Returns the id of the drawing once it is finished. */
  function take(tool: DrawingTool, { points, isWhole }: Step, at: Draft['at']): string | null {
    // A step without points ends the draft, as when Backspace removes the only point.
    if (!isWhole) {
      set({ draft: points.length > 0 ? { tool, points, at } : null });
      return null;
    }
    const [of] = points;
    if (tool.key === 'text' && of) {
      // A text is not added yet: its point waits with an empty label, and the tool is put down.
      set({ draft: null, tool: null, label: { of, ...labelPlace(at), text: '' } });
      return null;
    }
    const drawing = newDrawing(tool, points);
    if (drawing) desk.add(drawing);
    // If no drawing came of the points, the tool stays in hand for another try.
    set({ draft: null, ...(drawing && { tool: null }) });
    return drawing?.id ?? null;
  }

  return {
    press(from) {
      const tool = toolInHand();
      if (!tool) return null;
      // Taken before `take` changes anything, so that an undone press can restore both draft and
      // tool.
      const before = now();
      const input = POINT_INPUTS[tool.input];
      const start = read(from, tool);
      const made = start && take(tool, input.press(before.draft?.points ?? [], start, tool), start);
      return {
        move(at) {
          const on = read(at, tool);
          const { draft } = now();
          if (draft && on) set({ draft: { tool, points: input.move?.(draft.points, on) ?? draft.points, at: on } });
        },
        end(at, how) {
          if (how === 'undone') {
            if (made !== null) desk.takeBack(made);
            set(before);
            return;
          }
          const on = read(at, tool);
          const { draft } = now();
          if (draft && on && input.release) take(tool, input.release(draft.points, on, from, tool), on);
        },
      };
    },
    hover(at) {
      const { draft, tool } = now();
      if (draft) set({ draft: { ...draft, at } });
      return tool && 'crosshair';
    },
    menu() {
      const { draft } = now();
      const close = draft && POINT_INPUTS[draft.tool.input].close;
      if (close) take(draft.tool, close(draft.points), draft.at);
      return Boolean(close);
    },
    key({ key }) {
      const { draft, tool } = now();
      if (!draft) {
        if (!tool || key !== 'Escape') return false;
        desk.chooseTool(null);
        return true;
      }
      const { hasUndo, close } = POINT_INPUTS[draft.tool.input];
      if (key === 'Backspace' && hasUndo) take(draft.tool, { points: draft.points.slice(0, -1) }, draft.at);
      else if (key === 'Escape' || (key === 'Enter' && close)) {
        // Escape also finishes a drawing whose input has `close`; for other inputs it gives the
        // draft up, while Enter is left to others.
        take(draft.tool, close?.(draft.points) ?? GIVEN_UP, draft.at);
      } else return false;
      return true;
    },
  };
}
