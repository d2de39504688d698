import { hashKey, type QueryKey } from '@tanstack/react-query';
import { pause } from '#base/pause';
import { askAnew } from './askAnew';

const LEAST_MS = 250;
const LEAST_PATIENCE_MS = 1_500;
const MOST_PATIENCE_MS = 30_000;

/**
 * Answers a function to call for each change that the service tells of. The first one is asked for at once; however
 * many follow while the answer is on its way, they are asked for together, after it.
 */
export function createCatchUp(): (queryKey: QueryKey) => Promise<void> {
  /** What is being asked for, and whether it has changed again since. */
  const underWay = new Map<string, boolean>();
  /** After this a request is taken for lost and sent anew: several times as long as the last one took. */
  let patience = LEAST_PATIENCE_MS;

  return async (queryKey) => {
    const name = hashKey(queryKey);
    if (underWay.has(name)) {
      underWay.set(name, true);
      return;
    }
    let isAnswered = false;
    while (!isAnswered || underWay.get(name)) {
      underWay.set(name, false);
      const askedAt = Date.now();
      const gap = pause(LEAST_MS);
      const answer = askAnew(queryKey).then(() => true);
      isAnswered = await Promise.race([answer, pause(patience).then(() => false)]);
      const wanted = (isAnswered ? 4 : 2) * (Date.now() - askedAt);
      patience = Math.min(MOST_PATIENCE_MS, Math.max(LEAST_PATIENCE_MS, wanted));
      await gap;
    }
    underWay.delete(name);
  };
}
