import { goBack, isBackCloseEntry } from '#base/address';
import { fullscreenElement, leaveFullscreen } from '#base/fullscreen';

/** Answers whether it has done something with the press. */
type BackButtonOverride = () => boolean;

let override: BackButtonOverride | null = null;

/** Asked before the phone's Back button leaves the application. */
export function setBackButtonOverride(next: BackButtonOverride | null): void {
  override = next;
}

/** Closes an overlay, else ends the chart's fullscreen, else does what the page wants, else leaves. */
export function pressBackButton(leave: () => void): void {
  if (isBackCloseEntry()) goBack();
  else if (fullscreenElement()) leaveFullscreen();
  else if (!override?.()) leave();
}
