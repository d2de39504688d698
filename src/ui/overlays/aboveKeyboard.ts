/** Smaller differences come from a browser's bars, which appear and disappear while scrolling. */
const LOWEST_KEYBOARD = 120;

/**
 * Phones lay their keyboard over the page, and over the buttons of a dialog. As the `ref` of an element that fills the
 * window, this keeps the element above the keyboard and the focused field in view.
 */
export function aboveKeyboard(place: HTMLElement | null) {
  const seen = window.visualViewport;
  if (!place || !seen) return;
  const makeRoom = () => {
    const covered = document.documentElement.clientHeight - seen.height;
    const isKeyboard = covered >= LOWEST_KEYBOARD && seen.scale < 1.01;
    place.style.inset = isKeyboard ? `${seen.offsetTop}px 0 ${covered - seen.offsetTop}px` : '';
  };
  const resize = () => {
    makeRoom();
    const { activeElement } = document;
    if (place.contains(activeElement)) activeElement?.scrollIntoView({ block: 'nearest' });
  };
  makeRoom();
  const listening = new AbortController();
  seen.addEventListener('resize', resize, { signal: listening.signal });
  seen.addEventListener('scroll', makeRoom, { signal: listening.signal });
  return () => listening.abort();
}
