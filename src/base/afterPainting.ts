import type { Stop } from './Stop';

/** Longest wait for a frame, since browsers paint no background tabs. */
const LONGEST_MS = 500;

/** Runs a function right after the next paint. */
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
