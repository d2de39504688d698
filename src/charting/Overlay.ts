import type { ChartSpace } from '#engines/ChartSpace';

export type Painter = (g: CanvasRenderingContext2D, space: ChartSpace) => void;

/** The canvases over the bars, from back to front. */
export type OverlayName = 'session' | 'vp' | 'zone' | 'trend';

export interface Overlay {
  /** Paints now and after every redraw. Null ends it. */
  show(paint: Painter | null): void;
  remove(): void;
}
