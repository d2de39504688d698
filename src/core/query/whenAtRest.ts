import type { Stop } from '#base/Stop';
import { queryClient } from './queryClient';

const REST_MS = 500;
/** After this many looks, `run` no longer waits for slow or missing answers. */
const MOST_RESTS = 10;

/** Runs once a newly opened screen has its answers, so that loading code for other screens does not delay them. */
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
