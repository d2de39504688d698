import type { Stop } from '#base/Stop';
import { TABS } from './nav/tabs';

/**
 * Loads a screen's code as soon as the pointer, finger or focus is on a link to it, since the click takes a moment
 * longer.
 */
export function loadScreensReachedFor(): Stop {
  const reach = ({ target }: Event) => {
    const link = target instanceof Element ? target.closest<HTMLElement>('[data-tab]') : null;
    if (link) TABS.find(({ id }) => id === link.dataset.tab)?.Screen.load?.();
  };
  document.addEventListener('pointerover', reach);
  document.addEventListener('focusin', reach);
  return () => {
    document.removeEventListener('pointerover', reach);
    document.removeEventListener('focusin', reach);
  };
}
