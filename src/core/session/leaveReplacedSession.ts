import { at, parseJson } from '#base/jsonText';
import { safeGetItem } from '#base/safeStorage';
import { authStore, isSessionOver } from './authStore';

/**
 * To be called once at start. Back can restore a page as the user left it. If that was in another session, the page is
 * hidden and loaded again. Without a session it always is, since somebody may have signed in and out meanwhile.
 */
export function leaveReplacedSession(): void {
  window.addEventListener('pageshow', ({ persisted }) => {
    const kept = at(parseJson(safeGetItem('cv.auth', 'session')), 'state', 'user', 'id');
    if (!persisted || (kept && kept === authStore.getState().user?.id && !isSessionOver())) return;
    document.documentElement.style.display = 'none';
    window.location.reload();
  });
}
