import { createStore, type StoreApi } from '#base/createStore';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import type { ChartSlot } from '#core/stores/replayStore';
import { FIB_DEFAULT_CONFIG, FIBEXT_DEFAULT_CONFIG, type FibConfigs, readFibConfig } from '#engines/drawings/fibConfig';

const KEYS = { fibonacci: 'chart:fib-config', fibext: 'chart:fibext-config' } as const;
const keyIn = (slot: ChartSlot, which: keyof FibConfigs) => (slot === 'utama' ? KEYS[which] : `${KEYS[which]}:${slot}`);

const stores = new Map<ChartSlot, StoreApi<FibConfigs>>();

/** The levels of all retracements and of all extensions on one chart. They stay on the device. */
export function fibSettings(slot: ChartSlot): StoreApi<FibConfigs> {
  const known = stores.get(slot);
  if (known) return known;
  const store = createStore<FibConfigs>({ name: `levels of ${slot}` }, () => ({
    fibonacci: readFibConfig(safeGetItem(keyIn(slot, 'fibonacci')), FIB_DEFAULT_CONFIG),
    fibext: readFibConfig(safeGetItem(keyIn(slot, 'fibext')), FIBEXT_DEFAULT_CONFIG),
  }));
  store.subscribe(({ fibonacci, fibext }) => {
    safeSetItem(keyIn(slot, 'fibonacci'), JSON.stringify(fibonacci));
    safeSetItem(keyIn(slot, 'fibext'), JSON.stringify(fibext));
  });
  stores.set(slot, store);
  return store;
}
