import { at, parseJson } from '#base/jsonText';
import { safeGetItem } from '#base/safeStorage';
import { authStore, isSessionOver } from './authStore';

/**
 * To be called once at start. Back can restore a page with the session that it had when the user left it. If a user has
 * signed in or out since, the page is hidden and loaded again.
 */
export function leaveReplacedSession(): void {
  window.addEventListener('pageshow', ({ persisted }) => {
    const kept = at(parseJson(safeGetItem('cv.auth', 'session')), 'state', 'user', 'id');
    if (!persisted || (kept === authStore.getState().user?.id && !isSessionOver())) return;
    document.documentElement.style.display = 'none';
    window.location.reload();
  });
}
