// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import type { StoreApi } from '#base/createStore';
import { authStore } from './authStore';
import { fakeToken, signInWith } from './fakeSession';

/** Files of stores that belong to the device or the tab, not to a user. */
const SHARED = ['/src/core/session/authStore.ts'];

/**
 * Store files export other things too, such as functions and keys. Only a store has
 * `getInitialState`.
 */
const isStore = (value: unknown): value is StoreApi<object> =>
  typeof value === 'object' && value !== null && 'getInitialState' in value;

test('after another user signs in, no store still holds anything of the last one', async () => {
  signInWith(fakeToken('anna'), 'anna');
  // New stores are covered without being named here, as long as their file name ends in
  // `Store.ts`.
  const modules = import.meta.glob<object>('/src/**/*Store.ts', { eager: false });
  const files = Object.entries(modules).filter(([file]) => !SHARED.includes(file));
  const loaded = await Promise.all(
    files.map(async ([file, load]) => ({ file, stores: Object.values(await load()).filter(isStore) })),
  );
  const all = loaded.flatMap(({ file, stores }) => stores.map((store) => ({ file, store })));
  // If the pattern matched nothing, the checks below would pass without testing anything.
  expect(all.length).toBeGreaterThan(0);

  // Functions are left alone, since the stores still need their own actions.
  const fields = (state: object) => Object.entries(state).filter(([, value]) => typeof value !== 'function');
  for (const { store } of all) {
    store.setState(Object.fromEntries(fields(store.getState()).map(([name]) => [name, 'of anna'])));
  }
  const holders = () =>
    all.filter(({ store }) => JSON.stringify(store.getState()).includes('of anna')).map(({ file }) => file);

  authStore.getState().clear();
  signInWith(fakeToken('anna'), 'anna');
  // The same user finds everything again. This also proves that the marker is visible in every
  // store, without which the empty list for Budi would mean little.
  expect(holders()).toHaveLength(all.length);

  authStore.getState().clear();
  signInWith(fakeToken('budi'), 'budi');
  expect(holders()).toEqual([]);
  // Anna's unsaved text is kept for her.
  localStorage.removeItem('cv.forms:anna');
  // Copies in storage count as well, not only the state in memory.
  expect(JSON.stringify(localStorage) + JSON.stringify(sessionStorage)).not.toContain('of anna');
});
