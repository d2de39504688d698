import { nativeBridge } from './nativeBridge';

/** The installed phone application's build; 0 when it does not tell. */
export async function nativeBuildNumber(): Promise<number> {
  const info = await nativeBridge()?.app?.info?.();
  return Number(info?.build) || 0;
}
