import type { Stop } from '#base/Stop';
import { takeLostFocus } from '#ui/keepFocusNear';

/** Puts the keyboard's place on the heading of a view that has taken another one's, as soon as that is there. */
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
