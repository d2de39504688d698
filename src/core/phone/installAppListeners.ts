import { pressBackButton } from './backButton';
import { nativeBridge } from './nativeBridge';
import { openDeepLink } from './openDeepLink';

/** Called once, at start. */
export function installAppListeners(): void {
  const app = nativeBridge()?.app;
  app?.onBackButton(() => pressBackButton(() => app.exit()));
  app?.onLinkOpened(({ url }) => openDeepLink(url));
}
