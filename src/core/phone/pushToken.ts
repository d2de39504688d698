import { registerPushDevice } from '#core/api/phone';
import { authStore } from '#core/session/authStore';

/** The phone's push address; empty until it is known. */
let deviceToken = '';
/** Id of the user whose push messages the service sends there. */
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
  if (!deviceToken || !accessToken || !user || receiver === user.id) return;
  const sent = deviceToken;
  try {
    await registerPushDevice(accessToken, { token: sent, platform: 'android' });
    if (sent === deviceToken) receiver = user.id;
  } catch {
    // The session's next token leads to another try.
  }
}
