import type { Stop } from '#base/Stop';

/**
 * For the `ref` of an element whose buttons come and go, and which has `tabIndex={-1}`. When the pressed button
 * disappears, the element itself gets the focus. None of its buttons does, because a key that is held down would press
 * it.
 */
export function keepFocus(part: HTMLElement): Stop {
  const onClick = () =>
    requestAnimationFrame(() => {
      if (document.activeElement === document.body) part.focus({ preventScroll: true });
    });
  part.addEventListener('click', onClick);
  return () => part.removeEventListener('click', onClick);
}
