import { createStore, type StoreApi } from '#base/createStore';
import type { ChartSpace } from '#engines/ChartSpace';
import type { Draft } from '#engines/drawings/Draft';
import type { ChartPoint, Drawing, DrawingStyle } from '#engines/drawings/Drawing';
import type { ToolKey } from '#engines/drawings/DrawingTool';
import { newDrawing } from '#engines/drawings/newDrawing';
import { newDrawingId } from '#engines/drawings/newDrawingId';
import { restyled } from '#engines/drawings/restyled';
import { sanitizeLabel } from '#engines/drawings/textLabel';
import { translateDrawing } from '#engines/drawings/translateDrawing';
import type { DrawingList } from './createDrawingList';
import { drawingList } from './drawingList';

/** A text that is being typed, and its position on the chart. */
export interface LabelEdit {
  /** Id of the drawing with the text, or the place of a new one. */
  readonly of: string | ChartPoint;
  readonly x: number;
  readonly y: number;
  readonly text: string;
}

interface Desk {
  /** The pair whose drawings are shown. */
  readonly symbol: string;
  /** Null while the pointer selects and moves drawings. */
  readonly tool: ToolKey | null;
  readonly hasMagnet: boolean;
  readonly draft: Draft | null;
  /** Ids. Actions apply to the last one. */
  readonly selected: readonly string[];
  readonly label: LabelEdit | null;
}

/** Drawing on one chart: the tool, the selection, and everything that buttons and keys can do. */
export interface DrawingDesk extends StoreApi<Desk> {
  /** Shows another pair, or the same one on other bars. Clears the selection and an unfinished drawing. */
  show(symbol: string): void;
  /** Puts the tool away if it is chosen already. */
  chooseTool(tool: ToolKey | null): void;
  toggleMagnet(): void;
  add(drawing: Drawing): void;
  /** Undoes `add` for a press that has turned out to be a pinch. */
  takeBack(id: string): void;
  /** Ends a polyline at its last point. */
  finishPolyline(): void;
  /** The drawing that actions apply to. */
  selectedDrawing(): Drawing | undefined;
  duplicate(): void;
  /** Copies a drawing for `paste`, which goes a step further each time. Returns whether there was one to copy. */
  copy(): boolean;
  paste(): boolean;
  toggleLock(): void;
  restyle(style: DrawingStyle): void;
  /** Removes only the drawing that actions apply to. */
  remove(): void;
  removeAllSelected(): void;
  /** Removes all drawings of the pair. */
  clear(): void;
  editLabel(label: LabelEdit | null): void;
  saveLabel(text: string): void;
}

/** Distance of a copy from its original, to the right and down, in pixels. */
const COPY_OFFSET = 20;

const NOTHING_BEGUN = { draft: null, selected: [], label: null } as const;

export function createDrawingDesk(space: () => ChartSpace | null): DrawingDesk {
  const desk = createStore<Desk>({ name: 'drawing desk' }, () => ({
    symbol: '',
    tool: null,
    hasMagnet: false,
    ...NOTHING_BEGUN,
  }));
  const { getState: now, setState: set } = desk;
  let copied: Drawing | null = null;
  const list = () => drawingList(now().symbol);
  const change: DrawingList['change'] = (next) => list().change(next);
  const changeOne = (id: string, next: (drawing: Drawing) => Drawing) =>
    change((drawings) => drawings.map((drawing) => (drawing.id === id ? next(drawing) : drawing)));
  const selectedDrawing = () =>
    list()
      .getState()
      .drawings.find(({ id }) => id === now().selected.at(-1));

  function addCopy(drawing: Drawing): Drawing | null {
    const here = space();
    if (!here) return null;
    const copy = {
      ...translateDrawing(drawing, COPY_OFFSET, COPY_OFFSET, here),
      id: newDrawingId(),
      locked: false,
    };
    change((drawings) => [...drawings, copy]);
    set({ selected: [copy.id] });
    return copy;
  }

  function remove(ids: readonly string[]): void {
    if (ids.length === 0) return;
    change((drawings) => drawings.filter(({ id }) => !ids.includes(id)));
    set({ selected: [] });
  }

  return {
    ...desk,
    show: (symbol) => set({ symbol, ...NOTHING_BEGUN }),
    chooseTool: (tool) => set({ ...NOTHING_BEGUN, tool: now().tool === tool ? null : tool }),
    toggleMagnet: () => set({ hasMagnet: !now().hasMagnet }),
    add: (drawing) => change((drawings) => [...drawings, drawing]),
    takeBack: (id) => change((drawings) => drawings.filter((drawing) => drawing.id !== id)),
    finishPolyline() {
      const { draft } = now();
      const drawing = draft && newDrawing(draft.tool, draft.points);
      if (drawing) change((drawings) => [...drawings, drawing]);
      set({ draft: null, tool: null });
    },
    selectedDrawing,
    duplicate() {
      const drawing = selectedDrawing();
      if (drawing) addCopy(drawing);
    },
    copy() {
      const drawing = selectedDrawing();
      copied = drawing ?? copied;
      return drawing !== undefined;
    },
    paste() {
      copied = copied && (addCopy(copied) ?? copied);
      return copied !== null;
    },
    toggleLock() {
      const drawing = selectedDrawing();
      if (drawing) changeOne(drawing.id, (before) => ({ ...before, locked: !before.locked }));
    },
    restyle(style) {
      const drawing = selectedDrawing();
      if (drawing) changeOne(drawing.id, (before) => restyled(before, style));
    },
    remove: () => remove(now().selected.slice(-1)),
    removeAllSelected: () => remove(now().selected),
    clear() {
      change(() => []);
      set({ draft: null, selected: [] });
    },
    editLabel: (label) => set({ label }),
    saveLabel(typed) {
      const { label } = now();
      const text = sanitizeLabel(typed);
      set({ label: null });
      if (!label || text === '') return;
      const { of } = label;
      if (typeof of === 'string') {
        changeOne(of, (before) => (before.type === 'text' ? { ...before, text } : before));
      } else change((drawings) => [...drawings, { id: newDrawingId(), type: 'text', ...of, text }]);
    },
  };
}
