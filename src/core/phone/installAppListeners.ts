import { authStore } from '#core/session/authStore';
import { endGoogleLogin } from './appGoogleLogin';
import { pressBackButton } from './backButton';
import { nativeBridge } from './nativeBridge';
import { openDeepLink } from './openDeepLink';

/** To be called once at start. */
export function installAppListeners(): void {
  const app = nativeBridge()?.app;
  app?.onBackButton?.(() => pressBackButton(() => app.exit?.()));
  app?.onLinkOpened?.(({ url }) => openDeepLink(url));
  // A user who has signed in another way no longer waits for a link.
  authStore.subscribe(({ user }, before) => {
    if (user && !before.user) endGoogleLogin();
  });
}
