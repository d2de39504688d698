import { newsWindowQuery } from '#core/data/news';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { NewsWindow } from '#records/news';

export interface AwaitedNews extends NewsWindow {
  /** Whole seconds until the event begins; 0 afterwards. */
  readonly secondsLeft: () => number;
}

/**
 * The next important news event, or the current one; null if there is none. Its countdown starts at the time of the
 * answer.
 */
export function useNewsWindow(): AwaitedNews | null {
  const { data, dataUpdatedAt } = useServiceQuery(newsWindowQuery());
  if (!data) return null;
  const secondsLeft = () =>
    Math.max(0, data.time_until_utc_sec - Math.floor(Math.max(0, Date.now() - dataUpdatedAt) / 1000));
  return { ...data, secondsLeft };
}
