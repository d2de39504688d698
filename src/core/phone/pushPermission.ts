import { nativeBridge } from './nativeBridge';

/** Whether the phone shows our notifications. False in a browser. */
export async function hasPushPermission(): Promise<boolean> {
  try {
    return (await nativeBridge()?.push?.checkPermission())?.receive === 'granted';
  } catch {
    return false;
  }
}

/** Asks the user, and answers whether notifications will come. */
export async function requestPushPermission(): Promise<boolean> {
  const push = nativeBridge()?.push;
  try {
    if ((await push?.requestPermission())?.receive !== 'granted') return false;
    await push?.register();
    return true;
  } catch {
    return false;
  }
}
