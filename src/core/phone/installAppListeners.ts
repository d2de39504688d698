import { authStore } from '#core/session/authStore';
import { endGoogleLogin } from './appGoogleLogin';
import { pressBackButton } from './backButton';
import { nativeBridge } from './nativeBridge';
import { openDeepLink } from './openDeepLink';

/** Called once, at start. */
export function installAppListeners(): void {
  const app = nativeBridge()?.app;
  app?.onBackButton?.(() => pressBackButton(() => app.exit?.()));
  app?.onLinkOpened?.(({ url }) => openDeepLink(url));
  // Whoever has signed in another way waits for no link any more.
  authStore.subscribe(({ user }, before) => {
    if (user && !before.user) endGoogleLogin();
  });
}
