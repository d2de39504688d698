import { nativeBridge } from './nativeBridge';

/** Build number of the installed phone application; 0 if unknown. */
export async function nativeBuildNumber(): Promise<number> {
  const info = await nativeBridge()?.app?.info?.();
  return Number(info?.build) || 0;
}
