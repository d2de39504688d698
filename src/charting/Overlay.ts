import type { ChartSpace } from '#engines/ChartSpace';

export type Painter = (g: CanvasRenderingContext2D, space: ChartSpace) => void;

/** From back to front. */
export type OverlayName = 'session' | 'vp' | 'zone' | 'trend';

export interface Overlay {
  /** Paints now and after every redraw; null clears. */
  show(paint: Painter | null): void;
  remove(): void;
}
