import { useState } from 'react';
import { controlNear, surroundingsOf } from '#ui/focusNear';
import { lastFocusOnPage } from '#ui/keepFocusNear';

/**
 * Where the focus goes when an overlay closes: to what had it before. When that has gone meanwhile, like the row of a
 * position that was closed, it stays near that place, so that nobody who works by keyboard begins at the top again.
 */
export function useFocusBack(open: boolean): () => HTMLElement | true {
  const [wasOpen, setWasOpen] = useState(false);
  const [place, setPlace] = useState<readonly Element[]>([]);
  if (open !== wasOpen) {
    setWasOpen(open);
    // Noted while it is still being drawn, before a field in it takes the focus.
    if (open) setPlace(surroundingsOf(document.activeElement));
  }
  return () => {
    const [opener] = place;
    if (!opener) return true;
    if (opener.isConnected && opener instanceof HTMLElement) return opener;
    // A question may outlive the dialog that asked it.
    return controlNear([...place, ...lastFocusOnPage()]) ?? true;
  };
}
