import { useState } from 'react';
import { type Place, placesOf } from '#ui/focusNear';
import { standInFor } from '#ui/keepFocusNear';
import { overlayRoot } from './overlayRoot';

/**
 * Returns where the focus goes when an overlay closes: to the element that had it before. If that is gone, such as the
 * row of a closed position, the nearest control gets the focus, so that keyboard users don't start at the top again.
 * A user who has moved on while the overlay was fading out keeps the focus.
 */
export function useFocusBack(open: boolean): () => HTMLElement | boolean {
  const [wasOpen, setWasOpen] = useState(false);
  const [places, setPlaces] = useState<readonly Place[]>([]);
  if (open !== wasOpen) {
    setWasOpen(open);
    // Read during rendering, before a field in the overlay takes the focus.
    if (open) setPlaces(placesOf(document.activeElement));
  }
  return () => {
    const { activeElement, body } = document;
    if (activeElement !== body && !overlayRoot().contains(activeElement)) return false;
    const opener = places[0]?.element;
    if (!opener) return true;
    if (opener.isConnected && opener instanceof HTMLElement) return opener;
    return standInFor(places) ?? true;
  };
}
