import type { Stop } from './Stop';

/** Runs as soon as the browser has painted what is on the page now. */
export function afterPainting(run: () => void): Stop {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const frame = requestAnimationFrame(() => {
    timer = setTimeout(run);
  });
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
  };
}
