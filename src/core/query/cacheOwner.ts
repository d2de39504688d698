import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { authStore } from '#core/session/authStore';
import { forgetAnswers } from './queryClient';

/** Storage key for the id of the user whose answers this browser holds. */
const CACHE_OWNER_KEY = 'cv.cache.uid';

/** To be called at start, before the cache is restored: deletes the stored copy if it has another owner or none. */
export function checkCacheOwner(cacheKey: string): void {
  const user = authStore.getState().user?.id;
  const owner = safeGetItem(CACHE_OWNER_KEY);
  if (owner === null || (user && user !== owner)) safeRemoveItem(cacheKey);
  if (user) safeSetItem(CACHE_OWNER_KEY, user);
}

/** Empties the cache and deletes its stored copy whenever another user signs in. */
export function watchCacheOwner(cacheKey: string): void {
  authStore.subscribe((now, before) => {
    const user = now.user?.id;
    if (!user) return;
    const last = before.user?.id ?? safeGetItem(CACHE_OWNER_KEY);
    if (last && last !== user) {
      forgetAnswers();
      safeRemoveItem(cacheKey);
    }
    safeSetItem(CACHE_OWNER_KEY, user);
  });
}
