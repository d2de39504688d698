import { goBack, isBackCloseEntry } from '#base/address';
import { fullscreenElement, leaveFullscreen } from '#base/fullscreen';

/** Returns whether it has handled the press. */
type BackButtonOverride = () => boolean;

let override: BackButtonOverride | null = null;

/** Sets what is called before the phone's Back button leaves the application. */
export function setBackButtonOverride(next: BackButtonOverride | null): void {
  override = next;
}

/** Closes an overlay, or else the chart's fullscreen, or else calls the page's handler, or else leaves. */
export function pressBackButton(leave: () => void): void {
  if (isBackCloseEntry()) goBack();
  else if (fullscreenElement()) leaveFullscreen();
  else if (!override?.()) leave();
}
