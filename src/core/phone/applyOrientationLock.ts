import { nativeBridge } from './nativeBridge';

/** Keeps the phone upright, or lets it turn for the chart in fullscreen. */
export async function applyOrientationLock(unlock: boolean): Promise<void> {
  const orientation = nativeBridge()?.orientation;
  try {
    await (unlock ? orientation?.unlock?.() : orientation?.lockPortrait?.());
  } catch {
    // All screens work in both orientations.
  }
}
