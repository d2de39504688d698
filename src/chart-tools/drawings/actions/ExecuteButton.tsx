import { Zap } from 'lucide-react';
import { useStore } from 'zustand';
import { type DrawingOrderDraft, drawingOrderDraftStore } from '#core/stores/drawingOrderDraftStore';
import { replayStore } from '#core/stores/replayStore';
import type { PositionDrawing } from '#engines/drawings/Drawing';
import { useTranslate } from '#i18n/useTranslate';
import { ActionButton } from './ActionButton';
import type { DrawnMarket } from './DrawnMarket';

const orderFromPosition = (pair: string, { id, pE, pT, pS }: PositionDrawing): DrawingOrderDraft => ({
  pair,
  direction: pT >= pE ? 'long' : 'short',
  type: 'limit',
  limitPrice: String(pE),
  slPrice: String(pS),
  tpPrice: String(pT),
  source: `chart_position_drawing:${id}`,
});

interface ExecuteButtonProps {
  readonly position: PositionDrawing;
  readonly market: DrawnMarket;
}

/** Makes an order of a drawn position. Disabled during a replay: a real order must not get a price from the past. */
export function ExecuteButton({ position, market }: ExecuteButtonProps) {
  const t = useTranslate();
  const isReplaying = useStore(replayStore, ({ active }) => active);
  return (
    <ActionButton
      icon={Zap}
      name="execute"
      offBecause={isReplaying && t('drawingTools.offInReplay')}
      // No toast, because the order panel says what it has taken over.
      onClick={() => drawingOrderDraftStore.getState().save(orderFromPosition(market.pair, position))}
    />
  );
}
