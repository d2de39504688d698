/*
 * Turns a drawn position into the draft of a limit order.
 */
import type { DrawingOrderDraft } from '#core/stores/drawingOrderDraftStore';
import type { PositionDrawing } from '#engines/drawings/Drawing';

/**
 * The target decides the direction: with the entry at 100, a target of 90 makes a short, and one
 * of 100 a long.
 */
export const orderFromPosition = (pair: string, { id, pE, pT, pS }: PositionDrawing): DrawingOrderDraft => ({
  pair,
  direction: pT >= pE ? 'long' : 'short',
  type: 'limit',
  limitPrice: String(pE),
  slPrice: String(pS),
  tpPrice: String(pT),
  source: `chart_position_drawing:${id}`,
});
