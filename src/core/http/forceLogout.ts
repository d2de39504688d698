import { currentPlace, openPage } from '#base/address';
import { endSession } from '#core/session/forcedSignOut';

/** Ends a dead session. The application starts anew on the sign-in page, with nothing of it left in memory. */
export function forceLogout(): void {
  endSession();
  if (currentPlace().path !== '/login') openPage('/login');
}
