import type { ChartSpace } from '#engines/ChartSpace';
import type { ChartPoint, Drawing, DrawingType } from './Drawing';
import type { FibConfigs } from './fibConfig';

/** A position on the price area. */
export interface Pixel {
  readonly x: number;
  readonly y: number;
}

/** A point of a drawing with its current position in pixels. */
export type PlacedPoint = ChartPoint & Pixel;

export interface Box {
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
}

export interface DrawingPalette {
  readonly line: string;
  readonly preview: string;
  readonly selected: string;
  readonly handle: string;
  readonly bg: string;
  readonly isLight: boolean;
}

/** The chart, as far as geometry depends on it. */
export interface Around {
  readonly space: ChartSpace;
  readonly fibs: FibConfigs;
}

/** A canvas to paint drawings on. */
export interface Sheet extends Around {
  readonly g: CanvasRenderingContext2D;
  readonly palette: DrawingPalette;
}

/** Colour and width of a drawing. The canvas already has them, and the dashes, when `paint` is called. */
export interface Ink {
  readonly color: string;
  readonly width: number;
  readonly isSelected: boolean;
}

/**
 * Names of the record fields with time and price of each point; null where a point has none. "pts" stands for a list.
 */
export type PointFields = readonly (readonly [time: string | null, price: string | null])[] | 'pts';

/** Everything that drawings of one type have in common. `Points` is the tuple or list of their points. */
export interface ShapeOf<Points> {
  readonly type: DrawingType;
  /** Default line width; 2 if missing. */
  readonly lineWidth?: number;
  /** Whether users can choose colour, width and dashes of its lines. */
  readonly hasLineStyle?: boolean;
  /** Paints the drawing without its handles. */
  paint(sheet: Sheet, ink: Ink, points: Points, drawing: Drawing): void;
  /** Paints the drawing while its last point follows the pointer. */
  preview(sheet: Sheet, points: Points): void;
  /** Whether the drawing is closer to `at` than `reach`. */
  isHit(around: Around, at: Pixel, reach: number, points: Points, drawing: Drawing): boolean;
  handles(points: Points, drawing: Drawing, isSelected: boolean): readonly Pixel[];
  /** Points of the drawing after a handle was dragged to `to`. */
  moveHandle(points: Points, index: number, to: ChartPoint): readonly ChartPoint[];
  bounds(around: Around, points: Points, drawing: Drawing): Box;
  /** For handles that change something other than points. Null for those that move points. */
  resize?(drawing: Drawing, index: number, points: Points, to: Pixel): Drawing | null;
}

export interface DrawingShape extends ShapeOf<readonly PlacedPoint[]> {
  readonly fields: PointFields;
}
