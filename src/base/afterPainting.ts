import type { Stop } from './Stop';

/** Nothing is painted in the background. */
const LONGEST_MS = 500;

/** Runs as soon as the browser has painted what is on the page now. */
export function afterPainting(run: () => void): Stop {
  const frame = requestAnimationFrame(() => {
    clearTimeout(timer);
    timer = setTimeout(run);
  });
  let timer = setTimeout(() => {
    cancelAnimationFrame(frame);
    run();
  }, LONGEST_MS);
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
  };
}
