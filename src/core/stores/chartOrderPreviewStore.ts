import { createStore } from '#base/createStore';
import type { Direction } from '#records/units';

/** The order in the order panel, as price lines for the chart. */
export interface ChartOrderPreview {
  readonly pair: string;
  readonly dir: Direction;
  /** The lines of a `trade` order can be dragged. */
  readonly sumber: 'trade' | 'signal';
  readonly entry: number | null;
  /** The lower and the higher end if the entry is a range. */
  readonly entryZone?: readonly [number, number] | null;
  readonly sl: number | null;
  readonly tps: readonly number[];
  readonly liq: number | null;
}

interface ChartOrderPreviewState {
  readonly preview: ChartOrderPreview | null;
  setPreview(preview: ChartOrderPreview | null): void;
  clear(): void;
}

/** The order that the order panel shows on the chart. */
export const chartOrderPreviewStore = createStore<ChartOrderPreviewState>(
  { name: 'chartOrderPreview', perUser: true },
  (set) => ({
    preview: null,
    setPreview: (preview) => set({ preview }),
    clear: () => set({ preview: null }),
  }),
);

/**
 * The order to draw on the chart of a pair: `useStore(chartOrderPreviewStore, previewOf(pair))`. Null while the store
 * still has the order for another pair.
 */
export const previewOf =
  (pair: string) =>
  ({ preview }: ChartOrderPreviewState): ChartOrderPreview | null =>
    preview?.pair === pair ? preview : null;
