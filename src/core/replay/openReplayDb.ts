import { type DBSchema, type IDBPDatabase, openDB } from 'idb';
import type { ReplayDataset } from './ReplayDataset';

interface ReplayDb extends DBSchema {
  datasets: { key: string; value: ReplayDataset };
}

let opened: Promise<IDBPDatabase<ReplayDb>> | undefined;

async function open(): Promise<IDBPDatabase<ReplayDb>> {
  if (typeof indexedDB === 'undefined') throw new Error('IndexedDB tidak tersedia');
  try {
    return await openDB<ReplayDb>('corvane-replay', 1, {
      upgrade(db) {
        db.createObjectStore('datasets', { keyPath: 'key' });
      },
      // Browsers close the database by themselves: some while the device sleeps, all when its storage is cleared.
      terminated() {
        opened = undefined;
      },
    });
  } catch (error) {
    throw error ?? new Error('open IndexedDB gagal');
  }
}

/**
 * The database of downloaded price histories. If it can't be opened, it is not tried again until the page is reloaded.
 */
export function openReplayDb(): Promise<IDBPDatabase<ReplayDb>> {
  opened ??= open();
  return opened;
}
