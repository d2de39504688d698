import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { authStore } from '#core/session/authStore';
import { forgetAnswers } from './queryClient';

/** Whose answers this browser holds. */
const CACHE_OWNER_KEY = 'cv.cache.uid';

/** At start, before anything is restored: deletes the copy that another user, or nobody knows who, has left. */
export function checkCacheOwner(cacheKey: string): void {
  const user = authStore.getState().user?.id;
  const owner = safeGetItem(CACHE_OWNER_KEY);
  if (owner === null || (user && user !== owner)) safeRemoveItem(cacheKey);
  if (user) safeSetItem(CACHE_OWNER_KEY, user);
}

/** From then on: when another user signs in, nothing of the last one stays, neither stored nor on screen. */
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
