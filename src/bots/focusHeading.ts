import type { Stop } from '#base/Stop';

/** Puts the keyboard's place on the heading of a view that has taken another one's, as soon as that is there. */
export function focusHeading(): Stop {
  const isFound = () => {
    const heading = document.querySelector<HTMLElement>('main h1');
    // Whoever has gone on meanwhile stays there.
    if (heading && document.activeElement === document.body) {
      heading.tabIndex = -1;
      heading.focus({ preventScroll: true });
    }
    return heading !== null;
  };
  const changes = new MutationObserver(() => isFound() && changes.disconnect());
  if (!isFound()) changes.observe(document, { childList: true, subtree: true });
  return () => changes.disconnect();
}
