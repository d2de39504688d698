/*
 * Publishes a panel's summary and controls to the shared bridge store for as long as the component
 * is mounted. The controls are registered once on mount, while the summary is checked again after
 * every render. Unmounting sets all of these entries back to null, so nobody is left calling a
 * panel that is gone.
 */
import { useEffect, useEffectEvent } from 'react';
import { areDifferent } from '#core/query/areDifferent';
import {
  type OrderPanelActions,
  type OrderPanelSummary,
  orderPanelBridgeStore,
} from '#core/stores/orderPanelBridgeStore';

interface PanelBridge {
  readonly summary: OrderPanelSummary;
  readonly send: () => boolean;
  readonly actions: OrderPanelActions;
  readonly setPrice: (kind: 'entry' | 'sl' | 'tp', price: number) => boolean;
}

/** Lets the chart show and control the panel, even while the panel is hidden. */
export function usePanelBridge({ summary, ...drive }: PanelBridge): void {
  // Reads the drive of the latest render, so the wrappers registered once below never call
  // outdated handlers.
  const now = useEffectEvent(() => drive);

  useEffect(() => {
    const bridge = orderPanelBridgeStore.getState();
    bridge.registerSend(() => now().send());
    bridge.registerActions({
      direction: (direction) => now().actions.direction(direction),
      type: () => now().actions.type(),
      sl: () => now().actions.sl(),
      tp: () => now().actions.tp(),
      reset: () => now().actions.reset(),
    });
    bridge.registerSetPrice((kind, price) => now().setPrice(kind, price));
    return () => {
      bridge.registerSend(null);
      bridge.registerActions(null);
      bridge.registerSetPrice(null);
      bridge.setSummary(null);
    };
  }, []);

  // Without a dependency list this runs after each render, and the comparison skips the store
  // write when nothing differs.
  useEffect(() => {
    const bridge = orderPanelBridgeStore.getState();
    if (areDifferent(bridge.summary, summary)) bridge.setSummary(summary);
  });
}
