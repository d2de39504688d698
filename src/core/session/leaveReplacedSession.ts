import { at, parseJson } from '#base/jsonText';
import { safeGetItem } from '#base/safeStorage';
import { authStore, isSessionOver } from './authStore';

/**
 * Called once, at start. Back can bring a page as it was when it was left, with the session that it had then. When
 * somebody has signed in or out since, the page starts anew, and shows nothing until then.
 */
export function leaveReplacedSession(): void {
  window.addEventListener('pageshow', ({ persisted }) => {
    const kept = at(parseJson(safeGetItem('cv.auth', 'session')), 'state', 'user', 'id');
    if (!persisted || (kept === authStore.getState().user?.id && !isSessionOver())) return;
    document.documentElement.style.display = 'none';
    window.location.reload();
  });
}
