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
const LATER_KIND: StoredDrawing = { id: 'cloud', type: 'cloud', puffs: 3 };

let kept: readonly StoredDrawing[];
let isDown: boolean;
/** Runs before the service answers with a list. */
let onAsk: (request: RequestInit) => Promise<void>;
let asked: readonly string[];
/** Runs when the service gets a list, before it keeps it. */
let onSave: () => void;

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
  localStorage.clear();
  sessionStorage.clear();
  kept = [level('old'), LATER_KIND];
  isDown = false;
  onSave = () => {};
  onAsk = async () => {};
  asked = stubService({
    'GET /chart/drawings?symbol=BTCUSDT': async (request) => {
      await onAsk(request);
      return isDown ? new Response('', { status: 502 }) : { drawings: kept };
    },
    'PUT /chart/drawings?symbol=BTCUSDT': (init: RequestInit) => {
      onSave();
      kept = JSON.parse(String(init.body)).drawings;
      return {};
    },
  });
  signInAs('anna');
});

afterEach(() => {
  signInAs('nobody');
  vi.useRealTimers();
});

const settle = (ms = 0) => vi.advanceTimersByTimeAsync(ms);
const idsOf = (list: DrawingList) => list.getState().drawings.map(({ id }) => id);
const keptIds = () => kept.map(({ id }) => id);
const add = (list: DrawingList, drawing: Drawing) => list.change((all) => [...all, drawing]);

/** As another tab or a later visit has it. */
async function opened(): Promise<DrawingList> {
  const list = createDrawingList('BTCUSDT');
  list.open(true);
  await settle();
  return list;
}

test('changes are saved together, a moment after the last one, and what only newer versions know stays', async () => {
  const list = await opened();
  expect(idsOf(list)).toEqual(['old']);
  add(list, level('new'));
  await settle(1000);
  list.change((all) => all.map((drawing) => (drawing.id === 'old' ? level('old', 200) : drawing)));
  await settle(1499);
  expect(keptIds()).toEqual(['old', 'cloud']);
  await settle(1);
  expect(kept).toEqual([level('old', 200), LATER_KIND, level('new')]);
  list.change(() => []);
  await settle(1500);
  expect(kept).toEqual([LATER_KIND]);
});

test('nothing is sent back that was only loaded', async () => {
  await opened();
  await settle(60_000);
  expect(asked).toEqual(['GET /chart/drawings?symbol=BTCUSDT']);
});

test('a list that could not be loaded loses nothing when something is drawn', async () => {
  const before = await opened();
  expect(idsOf(before)).toEqual(['old']);
  isDown = true;
  const list = await opened();
  expect(idsOf(list)).toEqual(['old']);
  add(list, level('new'));
  await settle(5000);
  expect(keptIds()).toEqual(['old', 'cloud']);
  isDown = false;
  await settle(30_000);
  expect(keptIds()).toEqual(['old', 'cloud', 'new']);
});

test('until the service answers, the tab shows what it had, and what is drawn meanwhile is added to the answer', async () => {
  await opened();
  const list = createDrawingList('BTCUSDT');
  list.open(true);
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

test.each([
  ['moves', () => [level('old'), level('line', 200)], [level('line', 200)]],
  ['deletes', () => [level('old')], []],
])(
  'what one tab could not send and then %s is not brought back by another that has seen it',
  async (_, change, line) => {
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
    await settle(60_000);
    expect(kept).toEqual([level('old'), LATER_KIND, ...line]);
  },
);

test('what one tab could not send and another has moved since stays where it was moved to', async () => {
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
  one.refresh();
  await settle(60_000);
  expect(kept).toEqual([level('old'), LATER_KIND, level('line', 200)]);
  expect(one.getState().drawings).toEqual([level('old'), level('line', 200)]);
});

test('what a closed tab could not send is sent by another', async () => {
  onSave = () => {
    throw new TypeError('Failed to fetch');
  };
  const closed = await opened();
  add(closed, level('line'));
  await settle(1500);
  closed.forget();
  await opened();
  onSave = () => {};
  await settle(30_000);
  expect(keptIds()).toContain('line');
});

test('what changes while the list is on its way goes along next time', async () => {
  const list = await opened();
  onSave = () => {
    onSave = () => {};
    add(list, level('late'));
  };
  add(list, level('new'));
  await settle(1500);
  expect(keptIds()).toEqual(['old', 'cloud', 'new']);
  await settle(1500);
  expect(keptIds()).toEqual(['old', 'cloud', 'new', 'late']);
});

test('a closed pair is saved at once', async () => {
  const list = createDrawingList('BTCUSDT');
  const close = list.open(true);
  await settle();
  add(list, level('new'));
  close();
  await settle();
  expect(keptIds()).toContain('new');
});

test('the next visit sends what the last one could not, unless it has changed elsewhere since', async () => {
  const list = await opened();
  isDown = true;
  add(list, level('new'));
  list.change((all) => all.map((drawing) => (drawing.id === 'old' ? level('old', 200) : drawing)));
  await settle(1500);
  list.forget();

  isDown = false;
  kept = [level('old', 300), LATER_KIND];
  expect(idsOf(await opened())).toEqual(['old', 'new']);
  expect(kept).toEqual([level('old', 300), LATER_KIND, level('new')]);
});

test('a page that goes away sends the list without asking first', async () => {
  const list = await opened();
  add(list, level('new'));
  list.sayFarewell();
  expect(asked.at(-2)).toBe('PUT /chart/drawings?symbol=BTCUSDT');
  await settle();
  expect(keptIds()).toEqual(['old', 'cloud', 'new']);
});

test('what was drawn last is sent before its author signs out', async () => {
  const list = drawingList('BTCUSDT');
  const close = list.open(true);
  await settle();
  add(list, level('last'));
  authStore.getState().clear();
  close();
  await settle();
  expect(keptIds()).toContain('last');
});

test('a request that hangs for the last user does not keep the next one from their drawings', async () => {
  const list = drawingList('BTCUSDT');
  onAsk = ({ signal }) => new Promise((_, fail) => signal?.addEventListener('abort', fail));
  const close = list.open(true);
  await settle();
  authStore.getState().clear();
  close();
  onAsk = async () => {};
  signInAs('bert');
  list.open(true);
  await settle();
  expect(idsOf(list)).toEqual(['old']);
});

test('somebody else on the same device takes nothing away that was not sent yet', async () => {
  const list = await opened();
  isDown = true;
  add(list, level('new'));
  await settle();
  list.forget();
  signInAs('bert');
  isDown = false;
  expect(idsOf(await opened())).toEqual(['old']);
  signInAs('anna');
  await opened();
  expect(keptIds()).toContain('new');
});

test('another user finds none of it', async () => {
  const list = drawingList('BTCUSDT');
  list.open(true);
  await settle();
  isDown = true;
  add(list, level('secret'));
  signInAs('bert');
  expect(idsOf(list)).toEqual([]);
  expect(readAllSessionDrawings().size).toBe(0);
  isDown = false;
  kept = [];
  await settle(60_000);
  expect(kept).toEqual([]);
});
