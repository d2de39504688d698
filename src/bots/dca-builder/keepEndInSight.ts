/** The navigation above the page, and the builder's button below it. */
const [ABOVE, BELOW] = [44, 57];

/**
 * For the ref of a column beside a longer one: once its end has been seen it stays where it is, however high it has
 * become, while one goes on through the other. Its sheet makes it `sticky`.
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
