/** Cancels a press from its `pointerdown` to its click. */
export function cancelPress(press: PointerEvent): void {
  // Also keeps the browser from sending a `mousedown`, and from moving the focus.
  press.preventDefault();
  press.stopPropagation();
  const end = new AbortController();
  const early = { capture: true, signal: end.signal };
  const cancelClick = (event: MouseEvent) => {
    end.abort();
    // `detail` is 0 for a click by keyboard, which is a new press.
    if (event.detail === 0) return;
    event.preventDefault();
    event.stopPropagation();
  };
  // A finger may still scroll the page, but a slider would follow it from the first touch.
  const holdSlider = (event: TouchEvent) => {
    if (event.target instanceof Element && event.target.matches('[type=range]')) event.preventDefault();
  };
  window.addEventListener('touchstart', holdSlider, { ...early, passive: false });
  window.addEventListener('click', cancelClick, early);
  // A press that turns into a drag has no click.
  window.addEventListener('pointerdown', () => end.abort(), early);
}
