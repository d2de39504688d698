import { createStore, type StoreApi } from '#base/createStore';
import { isRecent } from '#base/isRecent';
import { oneTabAtATime } from '#base/oneTabAtATime';
import type { Stop } from '#base/Stop';
import { getChartDrawings, saveChartDrawings } from '#core/api/chart';
import { abortableRead } from '#core/http/abortableRead';
import { sendNewest } from '#core/query/sendNewest';
import { authStore } from '#core/session/authStore';
import { rememberUser } from '#core/session/rememberUser';
import type { Drawing } from '#engines/drawings/Drawing';
import { isDrawing } from '#engines/drawings/drawingPoints';
import { changesBetween, type DrawingChanges, mergeDrawings, stillUnsent } from '#engines/drawings/mergeDrawings';
import type { StoredDrawing } from '#records/chart';
import { tellOtherTabs } from './otherTabs';
import { loadSessionDrawings, saveSessionDrawings } from './sessionDrawings';
import { forgetSent, isStoredDrawing, keepUnsent, readUnsent } from './unsentDrawings';

interface Drawings {
  /** From back to front. */
  readonly drawings: readonly Drawing[];
}

export interface DrawingList extends StoreApi<Drawings> {
  /** Drawings that are being dragged, as they are now. Only painters follow them; the list changes once, at the end. */
  readonly held: StoreApi<Drawings>;
  change(next: (drawings: readonly Drawing[]) => readonly Drawing[]): void;
  /** Called by each chart that shows the list. Loads it from the service where the user can draw. */
  open(canDraw: boolean): Stop;
  /** Saves without waiting for further changes. */
  saveNow(): void;
  /** Loads the list again, because it may have changed elsewhere. */
  refresh(): void;
  /** Saves before the page closes or the user signs out. `token` is that of the user who leaves. */
  sayFarewell(token?: string | null): void;
  /** Empties the list when another user signs in. */
  forget(): void;
}

/** Milliseconds to wait for further changes before saving. */
const SAVE_DELAY_MS = 1500;
const RETRY_MS = 30_000;

/** For this time after an answer, nobody else is expected to have changed the list. */
const FRESH_MS = 60_000;

const NO_CHANGES: DrawingChanges = new Map();

/**
 * The drawings of one pair, here and on the service, which stores only whole lists. Other tabs and devices may have
 * drawn too, so each save loads the list first and changes only its own drawings in it. Changes that have not arrived
 * are kept on the device.
 */
export function createDrawingList(symbol: string): DrawingList {
  const store = createStore<Drawings>({ name: `drawings of ${symbol}` }, () => ({ drawings: [] }));
  const held = createStore<Drawings>({ name: `held drawings of ${symbol}` }, () => ({ drawings: [] }));
  /** The service's list, as far as this tab knows. */
  let theirs: readonly StoredDrawing[] = [];
  let answeredAt: number | null = null;
  let hasReadCopy = false;
  let changes = NO_CHANGES;
  /** Aborted when another user signs in. */
  let ownership = new AbortController();
  let readers = 0;
  let isSyncing = false;
  let lastWords = NO_CHANGES;

  const isFresh = () => answeredAt !== null && isRecent(answeredAt, FRESH_MS);

  function show(drawings: readonly Drawing[]): void {
    store.setState({ drawings });
    saveSessionDrawings(symbol, drawings);
  }

  /** Shows what this tab had before a reload, until the service answers. */
  function showSessionCopy(): void {
    hasReadCopy = true;
    const drawings = loadSessionDrawings(symbol);
    theirs = drawings;
    store.setState({ drawings });
  }

  /** Bases this tab's changes on the service's present list: compared with an older one they would look outdated. */
  function keepChanges(own: DrawingChanges): void {
    changes = new Map(
      [...own].map(([id, change]) => [id, { ...change, from: theirs.find((drawing) => drawing.id === id) }]),
    );
    if (changes.size > 0) keepUnsent(symbol, changes);
  }

  /** Loads the service's list and returns the changes that it lacks. */
  async function load(token: string, isStillThere: () => boolean): Promise<DrawingChanges> {
    const { drawings } = await abortableRead(ownership.signal, () => getChartDrawings(token, symbol));
    if (!isStillThere()) return NO_CHANGES;
    theirs = (drawings ?? []).filter(isStoredDrawing);
    answeredAt = Date.now();
    keepChanges(changes);
    // Changes kept on the device may be from any tab, so they are compared with each answer again. One that has arrived
    // is forgotten, or it would undo what is done to its drawing later.
    const stored = readUnsent(symbol);
    const needed = stillUnsent(theirs, stored);
    forgetSent(symbol, new Map([...stored].filter(([id]) => !needed.has(id))));
    const unsent = new Map([...needed, ...changes]);
    show(mergeDrawings(theirs, unsent).filter(isDrawing));
    return unsent;
  }

  async function save(sent: DrawingChanges, isStillThere: () => boolean): Promise<void> {
    const merged = mergeDrawings(theirs, sent);
    // Told before the list changes, so that no other tab closes with the last one. They load it after this save.
    tellOtherTabs(symbol);
    await saveChartDrawings(authStore.getState().accessToken, symbol, merged);
    if (!isStillThere()) return;
    theirs = merged;
    answeredAt = Date.now();
    forgetSent(symbol, sent);
    // Drawings that were changed again during the request go along with the next one.
    keepChanges(new Map([...changes].filter(([id, change]) => sent.get(id) !== change)));
  }

  async function sync(): Promise<void> {
    const { accessToken } = authStore.getState();
    const isStillThere = rememberUser();
    if (accessToken === null) return;
    const unsent = await load(accessToken, isStillThere);
    if (unsent.size > 0) await save(unsent, isStillThere);
  }

  async function trySync(): Promise<void> {
    const { signal } = ownership;
    isSyncing = true;
    try {
      await oneTabAtATime(`drawings ${symbol}`, sync);
    } catch (error) {
      console.warn('[drawings] the service was not reached:', error);
      // The device keeps these changes now, and any tab may send or replace them. So this one forgets them.
      const unsent = readUnsent(symbol);
      changes = new Map([...changes].filter(([id]) => !unsent.has(id)));
      if (readers > 0 || changes.size > 0 || unsent.size > 0) sender.later(RETRY_MS);
    }
    isSyncing = false;
    // `open` has left it to this sync to load the drawings, but it was that of another user.
    if (signal.aborted) sender.later(0);
  }

  const sender = sendNewest(trySync, SAVE_DELAY_MS);
  function syncNow(): void {
    sender.later();
    sender.now();
  }

  function saveNow(): void {
    if (changes.size > 0) syncNow();
  }

  return {
    ...store,
    held,
    saveNow,
    change(next) {
      const before = store.getState().drawings;
      const after = next(before);
      const changed = changesBetween(before, after, changes, theirs);
      if (changed === changes) return;
      changes = changed;
      keepUnsent(symbol, changes);
      show(after);
      // An outdated list is loaded at once, because `sayFarewell` can only save to a recent one.
      sender.later(isFresh() ? SAVE_DELAY_MS : 0);
    },
    open(canDraw) {
      readers += 1;
      if (!hasReadCopy) showSessionCopy();
      if (canDraw && authStore.getState().accessToken !== null && !isSyncing) syncNow();
      return () => {
        readers -= 1;
        saveNow();
      };
    },
    refresh() {
      // Until the answer comes, `sayFarewell` would overwrite what has changed.
      answeredAt = null;
      if (readers > 0 || changes.size > 0) syncNow();
    },
    sayFarewell(accessToken = authStore.getState().accessToken) {
      if (changes.size === 0 || changes === lastWords) return;
      lastWords = changes;
      // Saves without loading the list first, because there may be no time for an answer. Lists that are too long for
      // this, or outdated, wait on the device for the next visit, unless the page stays.
      if (isFresh() && accessToken !== null) {
        const merged = mergeDrawings(theirs, changes);
        saveChartDrawings(accessToken, symbol, merged, { keepalive: true }).catch(() => {});
      }
      syncNow();
    },
    forget() {
      ownership.abort();
      ownership = new AbortController();
      theirs = [];
      answeredAt = null;
      hasReadCopy = false;
      changes = NO_CHANGES;
      store.setState({ drawings: [] });
    },
  };
}
