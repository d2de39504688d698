import { currentPlace, openPage } from '#base/address';
import { authStore } from '#core/session/authStore';

/** Ends a dead session. The application starts anew on the sign-in page, with nothing of it left in memory. */
export function forceLogout(): void {
  authStore.getState().clear();
  if (currentPlace().path !== '/login') openPage('/login');
}
