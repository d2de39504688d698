import type { Direction } from '#records/units';
import { createDraftStore } from './createDraftStore';

/** An order as it was drawn on the chart. */
export interface DrawingOrderDraft {
  readonly pair: string;
  readonly direction: Direction;
  readonly type: 'limit';
  readonly limitPrice: string;
  readonly slPrice: string;
  readonly tpPrice: string;
  /** With the drawing's id. */
  readonly source: `chart_position_drawing:${string}`;
}

/** From the chart to the order panel. */
export const drawingOrderDraftStore = createDraftStore<DrawingOrderDraft>('drawingOrderDraft');
