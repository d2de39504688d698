import type { UnixSeconds } from '#records/units';

export type ChartPoint = {
  readonly time: UnixSeconds;
  readonly price: number;
};

/** Styles that the user has chosen. Missing ones have the default of the drawing's type. */
export type DrawingStyle = {
  readonly color?: string;
  /** 1 to 4 pixels. */
  readonly width?: number;
  readonly lineStyle?: 'solid' | 'dashed' | 'dotted';
  /** For texts only. */
  readonly fontSize?: number;
};

type Common = {
  readonly id: string;
  /** Whether it is protected from dragging. It can still be selected. */
  readonly locked?: boolean;
  readonly style?: DrawingStyle;
};

type TwoPoints = { readonly t1: UnixSeconds; readonly p1: number; readonly t2: UnixSeconds; readonly p2: number };
type ThreePoints = TwoPoints & { readonly t3: UnixSeconds; readonly p3: number };
type PointList = { readonly pts: readonly { readonly t: UnixSeconds; readonly p: number }[] };

export type HorizontalDrawing = Common & { readonly type: 'horizontal'; readonly price: number };
export type HorizontalRayDrawing = Common & { readonly type: 'hray' } & ChartPoint;
type VerticalDrawing = Common & { readonly type: 'vertical'; readonly time: UnixSeconds };

/** A text. Its box begins at the point's time and is centred vertically on its price. */
export type TextDrawing = Common &
  ChartPoint & {
    readonly type: 'text';
    readonly text: string;
    /** Size in pixels, once the user has resized the box. */
    readonly boxW?: number;
    readonly boxH?: number;
  };

type TwoPointType =
  'trend' | 'ray' | 'extended' | 'rectangle' | 'ellipse' | 'circle' | 'arrow' | 'measure' | 'fibonacci';
export type TwoPointDrawing = Common & { readonly type: TwoPointType } & TwoPoints;

type ThreePointType = 'channel' | 'pitchfork' | 'fibext';
type ThreePointDrawing = Common & { readonly type: ThreePointType } & ThreePoints;

/** A planned position: entry, target and stop. Long if the target is at or above the entry. */
export type PositionDrawing = Common & {
  readonly type: 'position';
  readonly tE: UnixSeconds;
  readonly pE: number;
  readonly tT: UnixSeconds;
  readonly pT: number;
  readonly tS: UnixSeconds;
  readonly pS: number;
};

type PathDrawing = Common & { readonly type: 'polyline' | 'brush' } & PointList;
type PatternDrawing = Common & { readonly type: 'pattern'; readonly variant: string } & PointList;

/** One drawing, in the form that the chart and the service store. */
export type Drawing =
  | HorizontalDrawing
  | HorizontalRayDrawing
  | VerticalDrawing
  | TextDrawing
  | TwoPointDrawing
  | ThreePointDrawing
  | PositionDrawing
  | PathDrawing
  | PatternDrawing;

export type DrawingType = Drawing['type'];
