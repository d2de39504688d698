import type { Query } from '@tanstack/react-query';
import { isRecent } from '#base/isRecent';
import { at, isObject, type JsonObject, parseJson } from '#base/jsonText';
import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { authStore } from '#core/session/authStore';
import { checkCacheOwner, watchCacheOwner } from './cacheOwner';
import { KEEP_ANSWERS_MS, queryClient } from './queryClient';

/**
 * The last positions and orders are kept for a reload, to be on screen before the service answers. All tabs share the
 * copy, but each has its own session; so the copy names its user.
 */
const QUERY_CACHE_KEY = 'cv-rq-cache-v1';

const PERSISTED_QUERY_ROOTS: readonly unknown[] = ['positions', 'orders'];
/** Change this whenever the stored records change their shape. */
const BUSTER = 'cv-v1';
const WRITE_EVERY_MS = 1000;

const currentUser = () => authStore.getState().user?.id;

const isPersisted = ({ queryKey, state }: Query) =>
  state.status === 'success' && PERSISTED_QUERY_ROOTS.includes(queryKey[0]);

/** The stored answers, if they are recent and belong to the signed-in user. */
function readAnswers(): readonly unknown[] {
  const copy = parseJson(safeGetItem(QUERY_CACHE_KEY));
  if (!isObject(copy) || copy.buster !== BUSTER || copy.user !== currentUser()) return [];
  return isRecent(Number(copy.at), KEEP_ANSWERS_MS) && Array.isArray(copy.answers) ? copy.answers : [];
}

/** Whether a stored row can be shown. The storage may be damaged. */
export const isRow = (row: unknown) => isObject(row) && typeof row.id === 'string' && typeof row.pair === 'string';

function isSound(root: unknown, data: unknown): boolean {
  const rows = root === 'orders' ? at(data, 'data') : data;
  return Array.isArray(rows) && rows.every(isRow);
}

function restoreAnswer({ key, data }: JsonObject): void {
  if (!Array.isArray(key) || !PERSISTED_QUERY_ROOTS.includes(key[0]) || !isSound(key[0], data)) return;
  if (queryClient.getQueryState(key)?.data !== undefined) return;
  // Restored answers count as old, however recent they are: the page missed all events while it was closed.
  queryClient.setQueryData(key, data, { updatedAt: 0 });
}

function restore(): void {
  if (currentUser() !== undefined) readAnswers().filter(isObject).forEach(restoreAnswer);
}

let waiting: ReturnType<typeof setTimeout> | undefined;

function write(): void {
  clearTimeout(waiting);
  waiting = undefined;
  const user = currentUser();
  if (user === undefined) return;
  const answers = queryClient
    .getQueryCache()
    .findAll({ predicate: isPersisted })
    .map(({ queryKey, state }) => ({ key: queryKey, data: state.data }));
  safeSetItem(QUERY_CACHE_KEY, JSON.stringify({ buster: BUSTER, at: Date.now(), user, answers }));
}

/** Deletes the stored copy, and cancels a write that is still waiting. */
export function forgetPersistedCache(): void {
  clearTimeout(waiting);
  waiting = undefined;
  safeRemoveItem(QUERY_CACHE_KEY);
}

/**
 * To be called once at start: restores the stored answers as soon as their user is known, then keeps the copy up to
 * date.
 */
export function persistCache(): void {
  checkCacheOwner(QUERY_CACHE_KEY);
  watchCacheOwner(QUERY_CACHE_KEY);
  restore();
  authStore.subscribe((now, before) => {
    if (now.user?.id !== before.user?.id) restore();
  });
  queryClient.getQueryCache().subscribe((event) => {
    if (event.type === 'updated' && event.action.type === 'success' && isPersisted(event.query)) {
      waiting ??= setTimeout(write, WRITE_EVERY_MS);
    }
  });
  document.addEventListener('visibilitychange', () => {
    if (document.hidden && waiting !== undefined) write();
  });
}
