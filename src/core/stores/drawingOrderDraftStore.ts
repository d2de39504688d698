import type { Direction } from '#records/units';
import { createDraftStore } from './createDraftStore';

export interface DrawingOrderDraft {
  readonly pair: string;
  readonly direction: Direction;
  readonly type: 'limit';
  readonly limitPrice: string;
  readonly slPrice: string;
  readonly tpPrice: string;
  /** Ends with the drawing's id. */
  readonly source: `chart_position_drawing:${string}`;
}

/** Hands an order from the chart to the order panel. */
export const drawingOrderDraftStore = createDraftStore<DrawingOrderDraft>('drawingOrderDraft');
