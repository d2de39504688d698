import type { ChartSpace } from '#engines/ChartSpace';
import type { ChartPoint, Drawing, DrawingType } from './Drawing';
import type { FibConfigs } from './fibConfig';

/** On the price area. */
export interface Pixel {
  readonly x: number;
  readonly y: number;
}

/** A point of a drawing and where it stands now. */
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

/** What geometry needs to know of the chart. */
export interface Around {
  readonly space: ChartSpace;
  readonly fibs: FibConfigs;
}

/** What drawings are painted on. */
export interface Sheet extends Around {
  readonly g: CanvasRenderingContext2D;
  readonly palette: DrawingPalette;
}

/** How the whole drawing is painted. Its canvas has the same colour, width and dashes when a shape gets it. */
export interface Ink {
  readonly color: string;
  readonly width: number;
  readonly isSelected: boolean;
}

/** Under which names a drawing keeps time and price of its points; null where a point has none. */
export type PointFields = readonly (readonly [time: string | null, price: string | null])[] | 'pts';

/** What all drawings of a type have in common, for those with `Points`. */
export interface ShapeOf<Points> {
  readonly type: DrawingType;
  /** Until the user chooses another one; 2 without it. */
  readonly lineWidth?: number;
  /** Whether users can choose colour, width and dashes of its lines. */
  readonly hasLineStyle?: boolean;
  /** All but the handles. */
  paint(sheet: Sheet, ink: Ink, points: Points, drawing: Drawing): void;
  /** While its last point follows the pointer. */
  preview(sheet: Sheet, points: Points): void;
  /** Whether it lies nearer than `reach`. */
  isHit(around: Around, at: Pixel, reach: number, points: Points, drawing: Drawing): boolean;
  handles(points: Points, drawing: Drawing, isSelected: boolean): readonly Pixel[];
  /** The points when a handle is dragged. */
  moveHandle(points: Points, index: number, to: ChartPoint): readonly ChartPoint[];
  bounds(around: Around, points: Points, drawing: Drawing): Box;
  /** For handles that change something else than points; null for the others. */
  resize?(drawing: Drawing, index: number, points: Points, to: Pixel): Drawing | null;
}

export interface DrawingShape extends ShapeOf<readonly PlacedPoint[]> {
  readonly fields: PointFields;
}
