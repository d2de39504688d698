import { registerPushDevice } from '#core/api/phone';
import { authStore } from '#core/session/authStore';

/** The phone's push address; empty until it is known. */
let deviceToken = '';
/** Id of the user whose push messages the service was told to send there. */
let receiver: string | null = null;

export async function queuePushToken(token: string): Promise<void> {
  if (!token) return;
  deviceToken = token;
  receiver = null;
  await sendPendingPushToken();
}

/**
 * Tells the service where to send the signed-in user's push messages, unless it knows. After a failure, the next call
 * tries again.
 */
export async function sendPendingPushToken(): Promise<void> {
  const { accessToken, user } = authStore.getState();
  // The service has forgotten the address together with the session.
  if (!user) receiver = null;
  if (!deviceToken || !accessToken || !user || receiver === user.id) return;
  receiver = user.id;
  try {
    await registerPushDevice(accessToken, { token: deviceToken, platform: 'android' });
  } catch {
    // The session's next token leads to another try.
    receiver = null;
  }
}
