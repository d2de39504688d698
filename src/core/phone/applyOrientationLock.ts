import { nativeBridge } from './nativeBridge';

/** A phone shows everything upright but the chart in fullscreen. */
export async function applyOrientationLock(unlock: boolean): Promise<void> {
  const orientation = nativeBridge()?.orientation;
  try {
    await (unlock ? orientation?.unlock?.() : orientation?.lockPortrait?.());
  } catch {
    // Everything works either way round.
  }
}
