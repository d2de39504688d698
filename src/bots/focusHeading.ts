import type { Stop } from '#base/Stop';
import { takeLostFocus } from '#ui/keepFocusNear';

/** Gives the focus that went with the previous view to the heading of the new one, as soon as that is rendered. */
export function focusHeading(): Stop {
  const isFound = () => {
    const heading = document.querySelector<HTMLElement>('main h1');
    if (heading) heading.tabIndex = -1;
    takeLostFocus(heading);
    return heading !== null;
  };
  const changes = new MutationObserver(() => isFound() && changes.disconnect());
  if (!isFound()) changes.observe(document, { childList: true, subtree: true });
  return () => changes.disconnect();
}
