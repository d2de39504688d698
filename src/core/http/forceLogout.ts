import { currentPlace } from '#base/address';
import { endSession } from '#core/session/forcedSignOut';
import { openSignInPage } from '#core/session/openSignInPage';

/** Ends a dead session. The sign-in page opens as a new page, so that nothing of the session stays in memory. */
export function forceLogout(): void {
  endSession();
  if (currentPlace().path !== '/login') openSignInPage();
}
