import type { Stop } from '#base/Stop';

/**
 * As the `ref` of a part whose buttons come and go, with `tabIndex={-1}`: when the pressed one is gone, the keyboard's
 * place stays in the part. On none of its buttons, as a key that is held down would press that too.
 */
export function keepFocus(part: HTMLElement): Stop {
  const hear = () =>
    requestAnimationFrame(() => {
      if (document.activeElement === document.body) part.focus({ preventScroll: true });
    });
  part.addEventListener('click', hear);
  return () => part.removeEventListener('click', hear);
}
