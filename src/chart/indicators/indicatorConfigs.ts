import { useStore } from 'zustand';
import { createStore, type StoreApi } from '#base/createStore';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import { slotKey } from '#chart/settings/slotKey';
import type { ChartSlot } from '#core/stores/replayStore';
import { type IndicatorConfig, readIndicatorConfig, writeIndicatorConfig } from '#engines/indicators/indicatorConfig';

const stores = new Map<ChartSlot, StoreApi<IndicatorConfig>>();

/** What the user has set for the indicators of one chart. It stays on the device. */
export function indicatorConfig(slot: ChartSlot): StoreApi<IndicatorConfig> {
  const known = stores.get(slot);
  if (known) return known;
  const key = slotKey('chart:indicator-config', slot);
  const store = createStore<IndicatorConfig>({ name: key }, () => readIndicatorConfig(safeGetItem(key)));
  store.subscribe((config) => safeSetItem(key, writeIndicatorConfig(config)));
  stores.set(slot, store);
  return store;
}

export const useIndicatorConfig = (slot: ChartSlot): IndicatorConfig => useStore(indicatorConfig(slot));
