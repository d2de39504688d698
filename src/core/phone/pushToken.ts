import { registerPushDevice } from '#core/api/phone';
import { authStore } from '#core/session/authStore';

/** The phone's address for pushes; empty until it is known. */
let deviceToken = '';
/** Whose pushes the service sends there. */
let receiver: string | null = null;

export async function queuePushToken(token: string): Promise<void> {
  if (!token) return;
  deviceToken = token;
  receiver = null;
  await sendPendingPushToken();
}

/** Tells the service where the signed-in user's pushes go, unless it knows. A failure is made up for the next time. */
export async function sendPendingPushToken(): Promise<void> {
  const { accessToken, user } = authStore.getState();
  if (!deviceToken || !accessToken || !user || receiver === user.id) return;
  const sent = deviceToken;
  try {
    await registerPushDevice(accessToken, { token: sent, platform: 'android' });
    if (sent === deviceToken) receiver = user.id;
  } catch {
    // The next token of the session brings another try.
  }
}
