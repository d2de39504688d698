import { openPage, safeInternalPath } from '#base/address';
import { at, textOf } from '#base/jsonText';
import { authStore } from '#core/session/authStore';
import { nativeBridge } from './nativeBridge';
import { hasPushPermission } from './pushPermission';
import { queuePushToken, sendPendingPushToken } from './pushToken';

/**
 * To be called once at start. Registers for push messages if the user has already allowed them; they are asked
 * elsewhere.
 */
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
    // Without a push address no messages come, but everything else works.
  });
}
