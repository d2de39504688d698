// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { stubService } from '#core/http/stubService';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import type { Drawing } from '#engines/drawings/Drawing';
import type { StoredDrawing } from '#records/chart';
import { createDrawingList, type DrawingList } from './createDrawingList';
import { drawingList } from './drawingList';
import { readAllSessionDrawings } from './sessionDrawings';

const level = (id: string, price = 100): Drawing => ({ id, type: 'horizontal', price });
/**
 * Typed as `StoredDrawing`, not `Drawing`: the service holds it, but the lists under test don't
 * show it. Where 'cloud' turns up in `kept` after a save, the save has merged with the stored
 * list.
 */
const LATER_KIND: StoredDrawing = { id: 'cloud', type: 'cloud', puffs: 3 };

/**
 * What the stubbed service holds, one list for all users. A PUT replaces it whole, and tests
 * assign it directly to play another device.
 */
let kept: readonly StoredDrawing[];
/**
 * Makes only the GET fail, with a 502. Ordinary saves then stop too, because a list loads before
 * it sends. Tests that need the PUT itself to fail let `onSave` throw.
 */
let isDown: boolean;
/** Runs before the service answers with a list. */
let onLoad: (request: RequestInit) => Promise<void>;
let requests: readonly string[];
/** Runs when the service gets a list, before it is stored. */
let onSave: () => void | Promise<void>;

// Storage is emptied so that unsent drawings of one test don't reach the next.
beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
  localStorage.clear();
  sessionStorage.clear();
  kept = [level('old'), LATER_KIND];
  isDown = false;
  onSave = () => {};
  onLoad = async () => {};
  requests = stubService({
    'GET /chart/drawings?symbol=BTCUSDT': async (request) => {
      // Awaited before `isDown` and `kept` are read, so the answer has the state at the end of the
      // wait, not at its start.
      await onLoad(request);
      return isDown ? new Response('', { status: 502 }) : { drawings: kept };
    },
    'PUT /chart/drawings?symbol=BTCUSDT': async (init: RequestInit) => {
      // Comes before `kept` is replaced: if `onSave` throws, the service still has its former
      // list.
      await onSave();
      kept = JSON.parse(String(init.body)).drawings;
      return {};
    },
  });
  signInAs('anna');
});

afterEach(() => {
  // The lists inside `drawingList` outlive a test. A change of user makes them forget their
  // drawings; without it, the next test would sign in as the same 'anna' and find them filled.
  signInAs('nobody');
  vi.useRealTimers();
});

/**
 * Moves the fake clock and lets pending promises run. With 0 ms, requests under way get their
 * answers, but a delayed save doesn't start yet.
 */
const settle = (ms = 0) => vi.advanceTimersByTimeAsync(ms);
const idsOf = (list: DrawingList) => list.getState().drawings.map(({ id }) => id);
const keptIds = () => kept.map(({ id }) => id);
const add = (list: DrawingList, drawing: Drawing) => list.change((all) => [...all, drawing]);

/** The list as another tab or a later visit has it. */
async function opened(): Promise<DrawingList> {
  // Made directly, since `drawingList` would return the same list for the same pair. Two calls
  // thus act as two tabs that share one storage.
  const list = createDrawingList('BTCUSDT');
  list.open(true);
  await settle();
  return list;
}

test('changes are saved together, a moment after the last one, and drawings of newer versions stay', async () => {
  const list = await opened();
  expect(idsOf(list)).toEqual(['old']);
  add(list, level('new'));
  await settle(1000);
  list.change((all) => all.map((drawing) => (drawing.id === 'old' ? level('old', 200) : drawing)));
  // The second change starts the wait anew: 1000 + 1499 ms after the first one nothing has been
  // sent, and 1 ms later both changes go out together.
  await settle(1499);
  expect(keptIds()).toEqual(['old', 'cloud']);
  await settle(1);
  expect(kept).toEqual([level('old', 200), LATER_KIND, level('new')]);
  // Emptying the list deletes just the drawings it shows, so 'cloud' has to stay.
  list.change(() => []);
  await settle(1500);
  expect(kept).toEqual([LATER_KIND]);
});

test('a drawing that another tab has sent can be moved again, even if the service fails once more', async () => {
  const [here, there] = [await opened(), await opened()];
  isDown = true;
  add(here, level('new'));
  await settle(1500);
  isDown = false;
  // `there` has not drawn 'new' itself. It finds it in the shared storage and sends it for `here`.
  there.refresh();
  await settle();
  expect(keptIds()).toContain('new');
  isDown = true;
  here.change((all) => all.map((drawing) => (drawing.id === 'new' ? level('new', 200) : drawing)));
  await settle(1500);
  isDown = false;
  await settle(30_000);
  expect(kept).toContainEqual(level('new', 200));
});

test('a list that was only loaded is not sent back', async () => {
  await opened();
  // Long enough for the delay of 1500 ms and for later attempts, so a needless PUT would show up
  // among the requests.
  await settle(60_000);
  expect(requests).toEqual(['GET /chart/drawings?symbol=BTCUSDT']);
});

test('drawing on a list that could not be loaded loses nothing', async () => {
  const before = await opened();
  expect(idsOf(before)).toEqual(['old']);
  isDown = true;
  const list = await opened();
  // The service gives no answer here, so 'old' comes from the copy that the first list left in
  // storage.
  expect(idsOf(list)).toEqual(['old']);
  add(list, level('new'));
  await settle(5000);
  expect(keptIds()).toEqual(['old', 'cloud']);
  isDown = false;
  await settle(30_000);
  expect(keptIds()).toEqual(['old', 'cloud', 'new']);
});

test('until the service answers, the tab shows its own copy, and adds to the answer what is drawn meanwhile', async () => {
  await opened();
  const list = createDrawingList('BTCUSDT');
  list.open(true);
  // Read before any time passes, so no answer can have arrived: this is the stored copy.
  expect(idsOf(list)).toEqual(['old']);
  add(list, level('early'));
  expect(readAllSessionDrawings().get('BTCUSDT')).toEqual([level('old'), level('early')]);
  await settle(1500);
  expect([idsOf(list), keptIds()]).toEqual([
    ['old', 'early'],
    ['old', 'cloud', 'early'],
  ]);
});

test('two tabs keep what each of them draws and deletes', async () => {
  const [one, other] = [await opened(), await opened()];
  add(one, level('one'));
  await settle(1500);
  other.change((all) => [...all.filter(({ id }) => id !== 'old'), level('other')]);
  await settle(1500);
  expect(keptIds()).toEqual(['cloud', 'one', 'other']);
  expect(idsOf(other)).toEqual(['one', 'other']);
});

// Each row has the verb for the title, the change made in the first tab, and what the service
// should hold of 'line' in the end.
test.each([
  ['moves', () => [level('old'), level('line', 200)], [level('line', 200)]],
  ['deletes', () => [level('old')], []],
])(
  'the old state of a drawing that one tab could not send, and then %s, is not restored by another',
  async (_, change, line) => {
    // Fails the way `fetch` does without a network. Loading still works, so `other` gets the list,
    // and it can know 'line' only from the shared storage.
    const refuse = () => {
      throw new TypeError('Failed to fetch');
    };
    onSave = refuse;
    const one = await opened();
    add(one, level('line'));
    await settle(1500);
    const other = await opened();
    expect(idsOf(other)).toEqual(['old', 'line']);
    onSave = () => {};
    one.change(change);
    await settle(1500);
    // Gives `other` time to send the state it picked up. The price of 100 must not replace the
    // 200, nor may a deleted line return.
    await settle(60_000);
    expect(kept).toEqual([level('old'), LATER_KIND, ...line]);
  },
);

test('a drawing that one tab could not send stays where another tab has moved it since', async () => {
  onSave = () => {
    throw new TypeError('Failed to fetch');
  };
  const one = await opened();
  add(one, level('line'));
  await settle(1500);
  const other = await opened();
  onSave = () => {};
  other.change(() => [level('old'), level('line', 200)]);
  await settle(1500);
  // `one` still holds its unsent line at 100 when it loads the 200. It has to give way, both in
  // what it shows and in what it sends.
  one.refresh();
  await settle(60_000);
  expect(kept).toEqual([level('old'), LATER_KIND, level('line', 200)]);
  expect(one.getState().drawings).toEqual([level('old'), level('line', 200)]);
});

test('a drawing whose answer was lost does not come back once another device has deleted it', async () => {
  const list = await opened();
  onSave = () => {
    // The service stores the line and then the request fails, so the list can't tell that its save
    // arrived.
    kept = [...kept, level('line')];
    throw new TypeError('Failed to fetch');
  };
  add(list, level('line'));
  await settle(1500);
  onSave = () => {};
  await settle(30_000);
  // Plays the deletion on another device. A list that still took 'line' for unsent would add it
  // again on this refresh.
  kept = [level('old')];
  list.refresh();
  await settle();
  expect([idsOf(list), keptIds()]).toEqual([['old'], ['old']]);
});

test('another tab sends what a closed one could not', async () => {
  onSave = () => {
    throw new TypeError('Failed to fetch');
  };
  const closed = await opened();
  add(closed, level('line'));
  await settle(1500);
  // Ends the first list, so that only the one opened next can send 'line', from storage.
  closed.forget();
  await opened();
  onSave = () => {};
  await settle(30_000);
  expect(keptIds()).toContain('line');
});

test('changes during a save go along with the next one', async () => {
  const list = await opened();
  onSave = () => {
    // Replaces itself first, so 'late' is added during the first save only. That request already
    // has its body, hence 'late' needs a second save 1500 ms later.
    onSave = () => {};
    add(list, level('late'));
  };
  add(list, level('new'));
  await settle(1500);
  expect(keptIds()).toEqual(['old', 'cloud', 'new']);
  await settle(1500);
  expect(keptIds()).toEqual(['old', 'cloud', 'new', 'late']);
});

test('closing the chart of a pair saves its drawings at once', async () => {
  const list = createDrawingList('BTCUSDT');
  const close = list.open(true);
  await settle();
  add(list, level('new'));
  close();
  // No time passes on the clock, so the save was started by `close` and not by the usual delay.
  await settle();
  expect(keptIds()).toContain('new');
});

test('the next visit sends what the last one could not, except for drawings that were changed elsewhere since', async () => {
  const list = await opened();
  isDown = true;
  add(list, level('new'));
  list.change((all) => all.map((drawing) => (drawing.id === 'old' ? level('old', 200) : drawing)));
  await settle(1500);
  list.forget();

  isDown = false;
  // The unsent move to 200 started from a price of 100, but the service now has 300, so the stored
  // one wins. Nobody else touched 'new', so it is still added.
  kept = [level('old', 300), LATER_KIND];
  expect(idsOf(await opened())).toEqual(['old', 'new']);
  expect(kept).toEqual([level('old', 300), LATER_KIND, level('new')]);
});

test('a page that closes sends the list without loading it first', async () => {
  const list = await opened();
  add(list, level('new'));
  list.sayFarewell();
  // Checked before any promise can settle, so the PUT did not wait for a load. It is the last but
  // one because another request follows it.
  expect(requests.at(-2)).toBe('PUT /chart/drawings?symbol=BTCUSDT');
  await settle();
  expect(keptIds()).toEqual(['old', 'cloud', 'new']);
});

test('a page that closes while it loads what another tab has drawn does not remove that', async () => {
  const list = await opened();
  kept = [level('old'), level('theirs')];
  // This load stays open until it is aborted. Meanwhile the list doesn't know 'theirs', and
  // sending what it has would delete that drawing.
  onLoad = ({ signal }) => new Promise((_, fail) => signal?.addEventListener('abort', fail));
  list.refresh();
  add(list, level('own'));
  list.sayFarewell();
  await settle();
  expect(keptIds()).toEqual(['old', 'theirs']);
  onLoad = async () => {};
  list.forget();
  await opened();
  // 'own' was held back at the farewell and reaches the service on the next visit, after a load.
  expect(keptIds()).toEqual(['old', 'theirs', 'own']);
});

test('the last drawing is sent before its user signs out', async () => {
  // Has to come from `drawingList`: signing out says farewell only to the lists kept there.
  const list = drawingList('BTCUSDT');
  const close = list.open(true);
  await settle();
  add(list, level('last'));
  // The farewell goes out during this call with the token from before, as `close` runs when the
  // user is already signed out.
  authStore.getState().clear();
  close();
  await settle();
  expect(keptIds()).toContain('last');
});

test('a hanging request of the last user does not keep the next one from their drawings', async () => {
  const list = drawingList('BTCUSDT');
  onLoad = ({ signal }) => new Promise((_, fail) => signal?.addEventListener('abort', fail));
  const close = list.open(true);
  await settle();
  authStore.getState().clear();
  close();
  onLoad = async () => {};
  signInAs('bert');
  // The same list object now serves another user, so the load left hanging must not count as its
  // current one.
  list.open(true);
  await settle();
  expect(idsOf(list)).toEqual(['old']);
});

test('a slow save of the last user does not keep the next one from their drawings', async () => {
  const list = drawingList('BTCUSDT');
  const close = list.open(true);
  await settle();
  // The save starts after 1500 ms and takes 5000 more, so the user changes in the middle of it.
  onSave = () => new Promise((resolve) => setTimeout(resolve, 5_000));
  add(list, level('last'));
  await settle(1500);
  authStore.getState().clear();
  close();
  signInAs('bert');
  list.open(true);
  await settle(5_000);
  expect(idsOf(list)).toContain('old');
});

test('unsent drawings wait for their user while somebody else uses the device', async () => {
  const list = await opened();
  isDown = true;
  add(list, level('new'));
  // Less than the delay of 1500 ms, so 'new' was not even tried before the list forgets it.
  await settle();
  list.forget();
  signInAs('bert');
  isDown = false;
  expect(idsOf(await opened())).toEqual(['old']);
  signInAs('anna');
  await opened();
  expect(keptIds()).toContain('new');
});

test('the next user neither sees nor sends drawings of the last one', async () => {
  const list = drawingList('BTCUSDT');
  list.open(true);
  await settle();
  isDown = true;
  add(list, level('secret'));
  // No sign-out comes first: the new user id alone must empty the list and the session's copies.
  signInAs('bert');
  expect(idsOf(list)).toEqual([]);
  expect(readAllSessionDrawings().size).toBe(0);
  isDown = false;
  kept = [];
  // Covers delayed saves and repeated attempts: none may send 'secret' under the new user.
  await settle(60_000);
  expect(kept).toEqual([]);
});
