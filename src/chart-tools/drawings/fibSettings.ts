import { createStore, type StoreApi } from '#base/createStore';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import type { ChartSlot } from '#core/stores/replayStore';
import { FIB_DEFAULT_CONFIG, FIBEXT_DEFAULT_CONFIG, type FibConfig, readFibConfig } from '#engines/drawings/fibConfig';

/** The levels of all retracements and of all extensions on one chart. */
export interface FibSettings {
  readonly fibonacci: FibConfig;
  readonly fibext: FibConfig;
}

const KEYS = { fibonacci: 'chart:fib-config', fibext: 'chart:fibext-config' } as const;
const keyIn = (slot: ChartSlot, which: keyof FibSettings) =>
  slot === 'utama' ? KEYS[which] : `${KEYS[which]}:${slot}`;

const stores = new Map<ChartSlot, StoreApi<FibSettings>>();

/** They stay on the device. */
export function fibSettings(slot: ChartSlot): StoreApi<FibSettings> {
  const known = stores.get(slot);
  if (known) return known;
  const store = createStore<FibSettings>({ name: `levels of ${slot}` }, () => ({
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
