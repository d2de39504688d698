/**
 * Enter that is held down presses a button, or sends a form, once. Browsers would do so thirty times a second, and each
 * time that an order is answered the next one would go out. A menu that it opens would hear it too.
 */
export function ignoreHeldEnter(): void {
  const hear = (event: KeyboardEvent) => {
    const isWriting = event.target instanceof HTMLTextAreaElement;
    if (event.key !== 'Enter' || !event.repeat || isWriting) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  window.addEventListener('keydown', hear, { capture: true });
}
