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
  const now = useEffectEvent(() => drive);

  useEffect(() => {
    const bridge = orderPanelBridgeStore.getState();
    bridge.daftarkanKirim(() => now().send());
    bridge.daftarkanAksi({
      arah: (direction) => now().actions.arah(direction),
      jenis: () => now().actions.jenis(),
      sl: () => now().actions.sl(),
      tp: () => now().actions.tp(),
      batal: () => now().actions.batal(),
    });
    bridge.daftarkanAturHarga((kind, price) => now().setPrice(kind, price));
    return () => {
      bridge.daftarkanKirim(null);
      bridge.daftarkanAksi(null);
      bridge.daftarkanAturHarga(null);
      bridge.setRingkas(null);
    };
  }, []);

  useEffect(() => {
    const { ringkas, setRingkas } = orderPanelBridgeStore.getState();
    if (areDifferent(ringkas, summary)) setRingkas(summary);
  });
}
