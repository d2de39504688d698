import { openPage, safeInternalPath } from '#base/address';
import { at, textOf } from '#base/jsonText';
import { authStore } from '#core/session/authStore';
import { nativeBridge } from './nativeBridge';
import { hasPushPermission } from './pushPermission';
import { queuePushToken, sendPendingPushToken } from './pushToken';

/** Called once, at start. The user is asked for permission elsewhere; here it only comes into force again. */
export async function installPushListeners(): Promise<void> {
  const push = nativeBridge()?.push;
  if (!push) return;
  push.onRegistered?.(({ token }) => queuePushToken(textOf(token)));
  push.onNotificationTapped?.((notification) => {
    const url = at(notification, 'data', 'url');
    if (typeof url === 'string' && url.startsWith('/')) openPage(safeInternalPath(url));
  });
  authStore.subscribe(({ accessToken }, before) => {
    if (accessToken !== before.accessToken) sendPendingPushToken();
  });
  if (!(await hasPushPermission())) return;
  await push.register?.().catch(() => {
    // Without an address there are no pushes; everything else works.
  });
}
