// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { chartOrderPreviewStore, previewOf } from './chartOrderPreviewStore';
import { createDraftStore } from './createDraftStore';

/**
 * Has to equal the key under which the zone store saves itself, since the tests read and write
 * that entry directly.
 */
const KEY = 'zone-auto-detect-v1';

/** The store as it is after a reload. */
async function loadedStore() {
  // Without the reset, the import would return the module already loaded, with its state in
  // memory, and nothing would be read from storage.
  vi.resetModules();
  const { zoneAutoDetectStore } = await import('./zoneAutoDetectStore');
  return zoneAutoDetectStore;
}

beforeEach(() => localStorage.clear());

test('a draft is taken once', () => {
  const store = createDraftStore<{ readonly pair: string }>('draft');
  const { save, consume, clear } = store.getState();
  save({ pair: 'BTCUSDT' });
  save({ pair: 'ETHUSDT' });
  // The second save replaces the first, so drafts don't queue: only ETHUSDT is handed over, and
  // the next call finds nothing.
  expect([consume(), consume()]).toEqual([{ pair: 'ETHUSDT' }, null]);
  save({ pair: 'BTCUSDT' });
  clear();
  expect(consume()).toBeNull();
});

test('a requested pair is opened once, and not again after a reload; the modes of the chart stay', async () => {
  const store = await loadedStore();
  const { setEnabledFromEntry, setChartTfTarget, setTvOverlay, consumePair } = store.getState();
  const target = { symbol: 'BTCUSDT', tf: '60' };
  setEnabledFromEntry('zona-card', target);
  setTvOverlay(true);
  expect([consumePair(), consumePair()]).toEqual([target, null]);
  // Leaves a pair and a timeframe pending, so that the reload has something to forget.
  store.getState().setPairTarget(target);
  setChartTfTarget('60');

  const modes = { enabled: true, source: 'zona-card', tvOverlay: true };
  // An exact comparison: a pair or timeframe that slipped into storage would fail here.
  expect(JSON.parse(localStorage.getItem(KEY) ?? '')).toEqual({ state: modes, version: 1 });
  expect((await loadedStore()).getState()).toMatchObject({ ...modes, pair: null, chartTfTarget: null });
});

test('switching the zones off forgets who switched them on, and a reset keeps the rating', async () => {
  const { getState } = await loadedStore();
  // Set before everything else, so that the reset at the end has a rating to keep.
  getState().setTvOverlay(true);
  getState().setEnabled(true);
  expect(getState().source).toBe('user');
  getState().setEnabled(false);
  expect(getState()).toMatchObject({ enabled: false, source: null });
  // An entry from elsewhere brings a source and a pair at once; the reset has to remove both along
  // with the zones.
  getState().setEnabledFromEntry('market-row', { symbol: 'BTCUSDT' });
  getState().reset();
  expect(getState()).toMatchObject({ enabled: false, source: null, pair: null, tvOverlay: true });
});

test('of the modes that an old version has stored, only the rating is kept', async () => {
  // The entry has no version, whereas the store writes version 1. That marks it as old, so
  // `enabled` is dropped although it was stored as true.
  localStorage.setItem(KEY, JSON.stringify({ state: { enabled: true, source: 'user', tvOverlay: true } }));
  expect((await loadedStore()).getState()).toMatchObject({ enabled: false, source: null, tvOverlay: true });
});

test('the chart of a pair does not show an order for another pair', () => {
  const order = { pair: 'BTCUSDT', dir: 'long', sumber: 'trade', entry: null, sl: 60_000, tps: [], liq: null } as const;
  chartOrderPreviewStore.getState().setPreview(order);
  // Reads the store anew for each pair. The order itself stays in the store; `previewOf` merely
  // hides it from ETHUSDT.
  const seen = (pair: string) => previewOf(pair)(chartOrderPreviewStore.getState());
  expect([seen('BTCUSDT'), seen('ETHUSDT')]).toEqual([order, null]);
});
