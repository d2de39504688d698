import type { Stop } from '#base/Stop';
import { TABS } from './nav/tabs';

/** Fetches a screen's code while the pointer, finger or focus is on what leads to it: a click takes a moment. */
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
