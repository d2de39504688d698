import { nativeBridge } from './nativeBridge';

/** Whether the phone shows our notifications. False in a browser. */
export async function hasPushPermission(): Promise<boolean> {
  const push = nativeBridge()?.push;
  try {
    return push?.register !== undefined && (await push.checkPermission?.())?.receive === 'granted';
  } catch {
    return false;
  }
}

/** Asks the user. Resolves with whether notifications will come. */
export async function requestPushPermission(): Promise<boolean> {
  const push = nativeBridge()?.push;
  if (!push?.register) return false;
  try {
    if ((await push.requestPermission?.())?.receive !== 'granted') return false;
    await push.register();
    return true;
  } catch {
    return false;
  }
}
