/*
 * Gives each chart slot its own store, filled from device storage when it is created and written
 * back on every change.
 */
import { useStore } from 'zustand';
import { createStore, type StoreApi } from '#base/createStore';
import { oneOfEach } from '#base/oneOfEach';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import { withOwnChanges } from '#base/withOwnChanges';
import { slotKey } from '#charting/slotKey';
import type { ChartSlot } from '#core/stores/replayStore';
import { type IndicatorConfig, readIndicatorConfig, writeIndicatorConfig } from '#engines/indicators/indicatorConfig';

/** Indicator settings of each chart, stored on the device. */
export const indicatorConfig = oneOfEach((slot: ChartSlot): StoreApi<IndicatorConfig> => {
  const key = slotKey('chart:indicator-config', slot);
  const read = () => readIndicatorConfig(safeGetItem(key));
  const store = createStore<IndicatorConfig>({ name: key }, read);
  // Storage is read again before writing, so the change from `before` to `now` is applied to what
  // is stored at that moment, not to what was read when the store was created.
  store.subscribe((now, before) => safeSetItem(key, writeIndicatorConfig(withOwnChanges(read(), now, before))));
  return store;
});

/**
 * Renders again when the settings of this slot change; other slots have stores of their own.
 */
export const useIndicatorConfig = (slot: ChartSlot): IndicatorConfig => useStore(indicatorConfig(slot));
