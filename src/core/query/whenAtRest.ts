import type { Stop } from '#base/Stop';
import { queryClient } from './queryClient';

const REST_MS = 500;
/** What answers slowly or not at all holds nothing up for longer. */
const MOST_RESTS = 10;

/** Runs once a screen that has just been opened has its answers: code for others must not come between them. */
export function whenAtRest(run: () => void): Stop {
  let rests = 0;
  const look = () => {
    rests += 1;
    if (queryClient.isFetching() > 0 && rests < MOST_RESTS) timer = setTimeout(look, REST_MS);
    else run();
  };
  let timer = setTimeout(look, REST_MS);
  return () => clearTimeout(timer);
}
