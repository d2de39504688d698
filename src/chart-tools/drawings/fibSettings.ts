/*
 * Creates a store of levels for a chart slot, filled from the device's storage, and writes a
 * config back whenever it is replaced.
 */
import { createStore, type StoreApi } from '#base/createStore';
import { oneOfEach } from '#base/oneOfEach';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import { slotKey } from '#charting/slotKey';
import type { ChartSlot } from '#core/stores/replayStore';
import { FIB_DEFAULT_CONFIG, FIBEXT_DEFAULT_CONFIG, type FibConfigs, readFibConfig } from '#engines/drawings/fibConfig';

/** Levels of all retracements and extensions on one chart, stored on the device. */
export const fibSettings = oneOfEach((slot: ChartSlot): StoreApi<FibConfigs> => {
  const retracements = slotKey('chart:fib-config', slot);
  const extensions = slotKey('chart:fibext-config', slot);
  const store = createStore<FibConfigs>({ name: `levels of ${slot}` }, () => ({
    fibonacci: readFibConfig(safeGetItem(retracements), FIB_DEFAULT_CONFIG),
    fibext: readFibConfig(safeGetItem(extensions), FIBEXT_DEFAULT_CONFIG),
  }));
  // Another tab may have changed the other levels.
  store.subscribe(({ fibonacci, fibext }, before) => {
    // Compares by identity: a change to the retracements leaves the stored extensions alone. A
    // config changed in place would not be saved, so setters have to pass a new object.
    if (fibonacci !== before.fibonacci) safeSetItem(retracements, JSON.stringify(fibonacci));
    if (fibext !== before.fibext) safeSetItem(extensions, JSON.stringify(fibext));
  });
  return store;
});
