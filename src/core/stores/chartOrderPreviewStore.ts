import { createStore } from '#base/createStore';
import type { Direction } from '#records/units';

/** The order panel's order as price lines. */
export interface ChartOrderPreview {
  readonly pair: string;
  readonly dir: Direction;
  /** Lines of the trade mode can be dragged. */
  readonly sumber: 'trade' | 'signal';
  readonly entry: number | null;
  /** The lower and the higher end, when the entry is a range. */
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

/** What the order panel lets the chart draw. */
export const chartOrderPreviewStore = createStore<ChartOrderPreviewState>(
  { name: 'chartOrderPreview', perUser: true },
  (set) => ({
    preview: null,
    setPreview: (preview) => set({ preview }),
    clear: () => set({ preview: null }),
  }),
);

/**
 * What the chart of a pair draws: `useStore(chartOrderPreviewStore, previewOf(pair))`. A former pair's may still be
 * there.
 */
export const previewOf =
  (pair: string) =>
  ({ preview }: ChartOrderPreviewState): ChartOrderPreview | null =>
    preview?.pair === pair ? preview : null;
