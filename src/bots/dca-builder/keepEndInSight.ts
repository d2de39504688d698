/** Heights in px of the navigation at the top and the builder's button at the bottom. */
const [ABOVE, BELOW] = [44, 57];

/**
 * Ref for a `sticky` column beside a longer one. The column scrolls with the page until its end is visible, and then
 * stays there, also when its height changes.
 */
export function keepEndInSight(column: HTMLElement | null) {
  if (!column) return;
  const place = () => {
    column.style.top = `${Math.min(ABOVE, window.innerHeight - BELOW - column.offsetHeight)}px`;
  };
  const observer = new ResizeObserver(place);
  observer.observe(column);
  window.addEventListener('resize', place);
  return () => {
    observer.disconnect();
    window.removeEventListener('resize', place);
  };
}
