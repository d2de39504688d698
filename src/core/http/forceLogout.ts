import { currentPlace } from '#base/address';
import { endSession } from '#core/session/forcedSignOut';
import { openSignInPage } from '#core/session/openSignInPage';

/** Ends a dead session. The application starts anew on the sign-in page, with nothing of it left in memory. */
export function forceLogout(): void {
  endSession();
  if (currentPlace().path !== '/login') openSignInPage();
}
