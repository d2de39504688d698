// @vitest-environment happy-dom
import 'fake-indexeddb/auto';
import { beforeEach, expect, test, vi } from 'vitest';
import { userIs } from '#base/onUserChange';
import { replayDatasetKey } from './ReplayDataset';
import { readReplayDrafts, replayDraftKey } from './readReplayDrafts';

// Checks how replay positions and downloaded price histories are stored on the device. Positions
// live in localStorage, while histories live in a fake IndexedDB with a list of summaries beside
// them. Modules are reset before each test, so a dynamic import inside a test behaves like a newly
// opened page. The fake database is not emptied in between, so a history stored by one test is
// still there for the next.
beforeEach(() => {
  localStorage.clear();
  vi.resetModules();
  vi.unstubAllGlobals();
});

test('positions of replays are read up to the first damaged entry, and deleted when another user signs in', () => {
  userIs('anna');
  const draft = { cursor: 499, total: 1000, ts: 1 };
  localStorage.setItem(replayDraftKey('BTCUSDT', '15'), JSON.stringify(draft));
  localStorage.setItem('something else', 'torn');
  // A missing total does not damage an entry: null is read as 0. A cursor stored as text, as in
  // the next entry, does keep it out of the result.
  localStorage.setItem(replayDraftKey('ETHUSDT', 'D'), JSON.stringify({ cursor: 5, total: null, ts: 2 }));
  localStorage.setItem(replayDraftKey('SOLUSDT', 'D'), JSON.stringify({ cursor: '5', total: 9, ts: 2 }));
  const readable = { 'BTCUSDT:15': draft, 'ETHUSDT:D': { cursor: 5, total: 0, ts: 2 } };
  expect(readReplayDrafts()).toEqual(readable);
  localStorage.setItem(replayDraftKey('XRPUSDT', 'D'), 'torn');
  // This entry is sound but comes after a torn one, so the result stays the same.
  localStorage.setItem(replayDraftKey('ADAUSDT', 'D'), JSON.stringify(draft));
  expect(readReplayDrafts()).toEqual(readable);

  userIs('budi');
  expect(readReplayDrafts()).toEqual({});
  expect(localStorage.getItem('something else')).toBe('torn');
});

test('a new page lists the price histories without reading their bars', async () => {
  const first = await import('./replayDatasetStore');
  const bar = { time: 1, open: 1, high: 1, low: 1, close: 1, volume: 1 };
  const dataset = { key: 'ETHUSDT:60', exchange: 'bybit', symbol: 'ETHUSDT', tf: '60', savedAt: 1 } as const;
  await first.replayDatasetStore.save({ ...dataset, bars: [bar, bar] });
  vi.resetModules();
  // `list()` calls `get` only for a key that has no summary, so the count of 2 must come from the
  // stored list.
  const read = vi.spyOn(IDBObjectStore.prototype, 'get');
  const { replayDatasetStore } = await import('./replayDatasetStore');
  expect(await replayDatasetStore.list()).toEqual([{ ...dataset, barCount: 2 }]);
  expect(read).not.toHaveBeenCalled();
});

test('price histories are stored by symbol and timeframe', async () => {
  const { openReplayDb } = await import('./openReplayDb');
  const db = await openReplayDb();
  const key = replayDatasetKey('btcusdt', '60');
  const dataset = { key, exchange: 'bybit', symbol: 'btcusdt', tf: '60', bars: [], savedAt: 1 } as const;
  await db.put('datasets', dataset);
  expect(await db.get('datasets', 'BTCUSDT:60')).toEqual(dataset);
  // Callers share one connection.
  expect(await openReplayDb()).toBe(db);
});

test('a database that could not be opened is not tried again', async () => {
  vi.stubGlobal('indexedDB', undefined);
  const { openReplayDb } = await import('./openReplayDb');
  await expect(openReplayDb()).rejects.toThrow('IndexedDB tidak tersedia');
  // IndexedDB is back, yet the module still answers with its first failure.
  vi.unstubAllGlobals();
  await expect(openReplayDb()).rejects.toThrow('IndexedDB tidak tersedia');
});
