// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';

interface Filters {
  readonly pair: string;
}

/** Opens another browser tab: the modules are loaded again over the same storage. */
async function openTab(user: string | null, waitsForOwner = false) {
  // Gives the following imports fresh module state, while `localStorage` carries over. Both
  // modules are imported after this, so that they belong to the same tab.
  vi.resetModules();
  const { createStore } = await import('./createStore');
  const { onUserChange, userIs } = await import('./onUserChange');
  userIs(user);
  const options = { name: 'filters', keep: 'local', perUser: true, waitsForOwner } as const;
  const filters = createStore<Filters>(options, () => ({ pair: 'none' }));
  const cleanUp = vi.fn();
  // Registered after the user was named, as in a module that loads late.
  onUserChange('drawings', cleanUp);
  const { getState, setState, readCopyAgain } = filters;
  return { userIs, cleanUp, readCopyAgain, pair: () => getState().pair, choose: (pair: string) => setState({ pair }) };
}

beforeEach(() => localStorage.clear());

test('a user’s state is gone once another user has signed in, and still there if the same user returns first', async () => {
  const tab = await openTab('anna');
  tab.choose('BTCUSDT');
  // Signing out alone must not reset anything, since the same user may return.
  tab.userIs(null);
  tab.userIs('anna');
  expect(tab.pair()).toBe('BTCUSDT');
  expect(tab.cleanUp).not.toHaveBeenCalled();

  tab.userIs(null);
  tab.userIs('budi');
  expect(tab.pair()).toBe('none');
  expect(tab.cleanUp).toHaveBeenCalledOnce();
  expect(localStorage.getItem('filters')).toBeNull();
});

test('state with `waitsForOwner` is hidden from other users, and there again when its owner returns', async () => {
  const tab = await openTab('anna', true);
  tab.choose('BTCUSDT');
  tab.userIs('budi');
  expect(tab.pair()).toBe('none');
  // Stored under `filters:budi`, so the copy under `filters:anna` stays as it was.
  tab.choose('ETHUSDT');
  tab.userIs('anna');
  expect(tab.pair()).toBe('BTCUSDT');

  // Two users at the same time, in two tabs.
  const budis = await openTab('budi', true);
  budis.choose('SOLUSDT');
  tab.choose('XRPUSDT');
  expect([(await openTab('anna', true)).pair(), (await openTab('budi', true)).pair()]).toEqual(['XRPUSDT', 'SOLUSDT']);
});

test('an unchanged store does not overwrite a copy from elsewhere, and `readCopyAgain` reads it', async () => {
  const tab = await openTab('anna');
  // Equals the initial state, so no field counts as changed and nothing is written.
  tab.choose('none');
  expect(localStorage.getItem('filters')).toBeNull();

  // The owner differs from the signed-in user, so this copy must be passed over.
  localStorage.setItem('filters', '{"state":{"pair":"ETHUSDT"},"version":0,"owner":"budi"}');
  tab.readCopyAgain();
  expect(tab.pair()).toBe('none');

  localStorage.setItem('filters', '{"state":{"pair":"BTCUSDT"},"version":0,"owner":"anna"}');
  tab.readCopyAgain();
  expect(tab.pair()).toBe('BTCUSDT');
  // Equals the initial state again, but differs from the copy just read, so this time it has to be
  // written.
  tab.choose('none');
  expect((await openTab('anna')).pair()).toBe('none');
});

test('a tab writes only its own changes, and keeps those of another tab', async () => {
  (await openTab('anna')).choose('ETHUSDT');
  // Both tabs read ETHUSDT before either of them writes.
  const [one, other] = [await openTab('anna'), await openTab('anna')];
  one.choose('BTCUSDT');
  // No change for this tab, which still knows ETHUSDT from the copy. Writing it anyway would undo
  // the BTCUSDT of the first tab.
  other.choose('ETHUSDT');
  expect((await openTab('anna')).pair()).toBe('BTCUSDT');
});

test('a change of user is noticed on the next visit too, also by modules that load late', async () => {
  (await openTab('anna')).choose('BTCUSDT');
  expect((await openTab('anna')).pair()).toBe('BTCUSDT');
  const tab = await openTab('budi');
  expect(tab.pair()).toBe('none');
  expect(tab.cleanUp).toHaveBeenCalledOnce();
});

test('two users in two tabs never get each other’s state', async () => {
  const annas = await openTab('anna');
  const budis = await openTab('budi');
  budis.choose('ETHUSDT');
  // Replaces budi's copy under the shared key `filters` and names anna as its owner. The tab
  // opened next for budi therefore discards it and starts with `none`.
  annas.choose('BTCUSDT');
  expect((await openTab('budi')).pair()).toBe('none');

  // Stores a copy owned by budi again. When the user changes in anna's tab, that tab finds it and
  // takes it over instead of removing it.
  budis.choose('SOLUSDT');
  annas.userIs(null);
  annas.userIs('budi');
  expect(annas.pair()).toBe('SOLUSDT');
});

test('the previous user’s state is removed even without storage', async () => {
  vi.spyOn(Storage.prototype, 'getItem').mockImplementation(() => {
    throw new Error('blocked');
  });
  const tab = await openTab('anna');
  tab.choose('BTCUSDT');
  // No copy can be read here, so the reset depends on the owner that the store holds in memory.
  tab.userIs('budi');
  expect(tab.pair()).toBe('none');
  expect(tab.cleanUp).toHaveBeenCalledOnce();
});

// In order: no object at all, a state that is no object, a version that is neither older than 0
// nor equal to it, and text that is not JSON.
test.each(['null', '{"state":null,"version":0}', '{"state":{"pair":"BTCUSDT"},"version":7}', 'torn'])(
  'the unusable copy %s is ignored',
  async (copy) => {
    localStorage.setItem('filters', copy);
    expect((await openTab('anna')).pair()).toBe('none');
  },
);
