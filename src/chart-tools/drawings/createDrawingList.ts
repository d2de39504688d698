import { createStore, type StoreApi } from '#base/createStore';
import { isRecent } from '#base/isRecent';
import { oneTabAtATime } from '#base/oneTabAtATime';
import type { Stop } from '#base/Stop';
import { getChartDrawings, saveChartDrawings } from '#core/api/chart';
import { abortableRead } from '#core/http/abortableRead';
import { authStore } from '#core/session/authStore';
import { rememberUser } from '#core/session/rememberUser';
import type { Drawing } from '#engines/drawings/Drawing';
import { isDrawing } from '#engines/drawings/drawingPoints';
import { changesBetween, type DrawingChanges, mergeDrawings, stillUnsent } from '#engines/drawings/mergeDrawings';
import type { StoredDrawing } from '#records/chart';
import { tellOtherTabs } from './otherTabs';
import { loadSessionDrawings, saveSessionDrawings } from './sessionDrawings';
import { forgetSent, isStoredDrawing, keepUnsent, readUnsent, withoutSame } from './unsentDrawings';

interface Drawings {
  /** From back to front. */
  readonly drawings: readonly Drawing[];
}

export interface DrawingList extends StoreApi<Drawings> {
  /** Those that somebody drags, as they are now. Only painters follow them; the list changes once, at the end. */
  readonly held: StoreApi<Drawings>;
  change(next: (drawings: readonly Drawing[]) => readonly Drawing[]): void;
  /** While a chart shows it. The service has a say only where the user can draw. */
  open(canDraw: boolean): Stop;
  /** Without waiting for further changes. */
  saveNow(): void;
  /** Something may have happened elsewhere. */
  refresh(): void;
  /** The page may be gone in a moment, or the user, whose token this was. */
  sayFarewell(token?: string | null): void;
  /** Another user has signed in. */
  forget(): void;
}

/** So long the service waits for further changes. */
const SAVE_DELAY_MS = 1500;
const RETRY_MS = 30_000;

/** So long nobody else is expected to have changed the list. */
const FRESH_MS = 60_000;

const NO_CHANGES: DrawingChanges = new Map();

/**
 * The drawings of one pair, here and on the service, which knows only whole lists. So whoever saves asks for the list
 * first and brings only their own changes in: other tabs and devices may have drawn too. What has not arrived yet is
 * kept on the device.
 */
export function createDrawingList(symbol: string): DrawingList {
  const store = createStore<Drawings>({ name: `drawings of ${symbol}` }, () => ({ drawings: [] }));
  const held = createStore<Drawings>({ name: `held drawings of ${symbol}` }, () => ({ drawings: [] }));
  /** What the service has, as far as this tab knows. */
  let theirs: readonly StoredDrawing[] = [];
  let heardAt: number | null = null;
  let hasReadCopy = false;
  let changes = NO_CHANGES;
  /** Ends when another user signs in. */
  let ownership = new AbortController();
  let readers = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isTalking = false;
  let hasMore = false;
  let lastWords = NO_CHANGES;

  const isFresh = () => heardAt !== null && isRecent(heardAt, FRESH_MS);

  function show(drawings: readonly Drawing[]): void {
    store.setState({ drawings });
    saveSessionDrawings(symbol, drawings);
  }

  /** What this tab has shown before a reload, until the service answers, if it does. */
  function showSessionCopy(): void {
    hasReadCopy = true;
    const drawings = loadSessionDrawings(symbol);
    theirs = drawings;
    store.setState({ drawings });
  }

  /** Answers what the service still has to be told. */
  async function load(token: string, isStillThere: () => boolean): Promise<DrawingChanges> {
    const { drawings } = await abortableRead(ownership.signal, () => getChartDrawings(token, symbol));
    if (!isStillThere()) return NO_CHANGES;
    theirs = (drawings ?? []).filter(isStoredDrawing);
    heardAt = Date.now();
    // What is left on the device may be any tab's, so it is compared with each answer anew.
    const unsent = new Map([...stillUnsent(theirs, readUnsent(symbol)), ...changes]);
    show(mergeDrawings(theirs, unsent).filter(isDrawing));
    return unsent;
  }

  async function save(sent: DrawingChanges, isStillThere: () => boolean): Promise<void> {
    const merged = mergeDrawings(theirs, sent);
    await saveChartDrawings(authStore.getState().accessToken, symbol, merged);
    if (!isStillThere()) return;
    theirs = merged;
    heardAt = Date.now();
    // What was changed again meanwhile goes along next time.
    changes = new Map(
      [...changes]
        .filter(([id, change]) => sent.get(id) !== change)
        .map(([id, { to }]) => [id, { from: merged.find((drawing) => drawing.id === id), to }]),
    );
    forgetSent(symbol, sent);
    if (changes.size > 0) keepUnsent(symbol, changes);
    tellOtherTabs(symbol);
  }

  async function talk(): Promise<void> {
    const { accessToken } = authStore.getState();
    const isStillThere = rememberUser();
    if (accessToken === null) return;
    const unsent = await load(accessToken, isStillThere);
    if (unsent.size > 0) await save(unsent, isStillThere);
  }

  function talkIn(ms: number): void {
    clearTimeout(timer);
    timer = setTimeout(talkNow, ms);
  }

  async function talkNow(): Promise<void> {
    clearTimeout(timer);
    if (isTalking) {
      hasMore = true;
      return;
    }
    isTalking = true;
    try {
      await oneTabAtATime(`drawings ${symbol}`, talk);
    } catch (error) {
      console.warn('[drawings] the service was not reached:', error);
      // Any tab may send now, or change again, what the device keeps.
      const unsent = readUnsent(symbol);
      changes = withoutSame(changes, unsent);
      if (readers > 0 || changes.size > 0 || unsent.size > 0) talkIn(RETRY_MS);
    }
    isTalking = false;
    if (hasMore) {
      hasMore = false;
      talkNow();
    }
  }

  function saveNow(): void {
    if (changes.size > 0) talkNow();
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
      // An old list is asked for at once, so that it is known when the page has to say farewell.
      talkIn(isFresh() ? SAVE_DELAY_MS : 0);
    },
    open(canDraw) {
      readers += 1;
      if (!hasReadCopy) showSessionCopy();
      if (canDraw && authStore.getState().accessToken !== null && !isTalking) talkNow();
      return () => {
        readers -= 1;
        saveNow();
      };
    },
    refresh() {
      if (readers > 0 || changes.size > 0) talkNow();
    },
    sayFarewell(accessToken = authStore.getState().accessToken) {
      if (changes.size === 0 || changes === lastWords) return;
      lastWords = changes;
      // Without asking first, as there may be no time for an answer. Longer lists than a farewell can carry, and what
      // may be outdated, wait on the device for the next visit, unless the page stays.
      if (isFresh() && accessToken !== null) {
        const merged = mergeDrawings(theirs, changes);
        saveChartDrawings(accessToken, symbol, merged, { keepalive: true }).catch(() => {});
      }
      talkNow();
    },
    forget() {
      clearTimeout(timer);
      ownership.abort();
      ownership = new AbortController();
      hasMore = isTalking;
      theirs = [];
      heardAt = null;
      hasReadCopy = false;
      changes = NO_CHANGES;
      store.setState({ drawings: [] });
    },
  };
}
