import { useEffect, useEffectEvent } from 'react';
import { useStore } from 'zustand';
import { drawingOrderDraftStore } from '#core/stores/drawingOrderDraftStore';
import { zoneOrderDraftStore } from '#core/stores/zoneOrderDraftStore';

/** Calls `show` when something drawn on the chart waits for the order panel, so that the panel can be made visible. */
export function useWaitingDraft(show: () => void, where?: string): void {
  const isDrawingWaiting = useStore(drawingOrderDraftStore, ({ draft }) => draft !== null);
  const isZoneWaiting = useStore(zoneOrderDraftStore, ({ draft }) => draft !== null);
  const isWaiting = isDrawingWaiting || isZoneWaiting;
  const showNow = useEffectEvent(show);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of place may have hidden the panel again
  useEffect(() => {
    if (isWaiting) showNow();
  }, [isWaiting, where]);
}
