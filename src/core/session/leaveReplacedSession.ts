import { at, parseJson } from '#base/jsonText';
import { safeGetItem } from '#base/safeStorage';
import { authStore } from './authStore';

/**
 * Called once, at start. Back can bring a page as it was when it was left, with the session that it had then. When
 * somebody has signed in or out in this tab since, the page starts anew.
 */
export function leaveReplacedSession(): void {
  window.addEventListener('pageshow', ({ persisted }) => {
    const kept = at(parseJson(safeGetItem('cv.auth', 'session')), 'state', 'user', 'id');
    if (persisted && kept !== authStore.getState().user?.id) window.location.reload();
  });
}
