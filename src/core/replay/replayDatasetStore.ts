import { createStore } from '#base/createStore';
import { isObject } from '#base/jsonText';
import type { ReplayDatasetSummary } from '#records/chart';
import { openReplayDb } from './openReplayDb';
import type { ReplayDataset } from './ReplayDataset';

interface Listed {
  readonly byKey: { readonly [key: string]: ReplayDatasetSummary };
}

/**
 * A list of the histories without bars. Reading tens of thousands of bars only for a list would delay a running replay.
 */
const listStore = createStore<Listed>(
  { name: 'cv.replayList', keep: 'local', check: ({ byKey }) => isObject(byKey) },
  () => ({ byKey: {} }),
);

/** Reads the stored copy again, since other tabs download too. */
function readList(): Listed['byKey'] {
  listStore.readCopyAgain();
  return listStore.getState().byKey;
}

function summarise({ key, exchange, symbol, tf, bars, savedAt }: ReplayDataset): ReplayDatasetSummary {
  const summary = { key, exchange, symbol, tf, barCount: Array.isArray(bars) ? bars.length : 0, savedAt };
  listStore.setState({ byKey: { ...readList(), [key]: summary } });
  return summary;
}

/** The price histories that were downloaded to this device. Every function fails if the browser has no IndexedDB. */
export const replayDatasetStore = {
  /** If `callOff` aborts before the end, the previous history stays. */
  async save(dataset: ReplayDataset, callOff?: AbortSignal): Promise<void> {
    const db = await openReplayDb();
    callOff?.throwIfAborted();
    const change = db.transaction('datasets', 'readwrite');
    const ended = new AbortController();
    callOff?.addEventListener('abort', () => change.abort(), { signal: ended.signal });
    try {
      await Promise.all([change.store.put(dataset), change.done]);
    } finally {
      ended.abort();
    }
    summarise(dataset);
  },
  async load(key: string): Promise<ReplayDataset | undefined> {
    return (await openReplayDb()).get('datasets', key);
  },
  async has(key: string): Promise<boolean> {
    return (await (await openReplayDb()).getKey('datasets', key)) !== undefined;
  },
  /** Newest first, without their bars. */
  async list(): Promise<readonly ReplayDatasetSummary[]> {
    const db = await openReplayDb();
    const known = readList();
    const list: ReplayDatasetSummary[] = [];
    for (const key of await db.getAllKeys('datasets')) {
      const dataset = known[key] ? undefined : await db.get('datasets', key);
      const summary = dataset ? summarise(dataset) : known[key];
      if (summary) list.push(summary);
    }
    return list.sort((a, b) => b.savedAt - a.savedAt);
  },
  async remove(key: string): Promise<void> {
    await (await openReplayDb()).delete('datasets', key);
    const { [key]: _removed, ...byKey } = readList();
    listStore.setState({ byKey });
  },
};
