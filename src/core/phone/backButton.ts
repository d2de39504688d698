import { goBack, isBackCloseEntry } from '#base/address';

/** Answers whether it has done something with the press. */
type BackButtonOverride = () => boolean;

let override: BackButtonOverride | null = null;

/** Asked before the phone's Back button leaves the application. */
export function setBackButtonOverride(next: BackButtonOverride | null): void {
  override = next;
}

/** Closes an overlay, else does what the page wants, else leaves. */
export function pressBackButton(leave: () => void): void {
  if (isBackCloseEntry()) goBack();
  else if (!override?.()) leave();
}
