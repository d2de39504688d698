import { newsWindowQuery } from '#core/data/news';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { NewsWindow } from '#records/news';

export interface AwaitedNews extends NewsWindow {
  /** Whole seconds until it begins, 0 once it has. */
  readonly secondsLeft: () => number;
}

/** The important event that is ahead or on, or null. Its answer tells how long it still was to it then. */
export function useNewsWindow(): AwaitedNews | null {
  const { data, dataUpdatedAt } = useServiceQuery(newsWindowQuery());
  if (!data) return null;
  const secondsLeft = () =>
    Math.max(0, data.time_until_utc_sec - Math.floor(Math.max(0, Date.now() - dataUpdatedAt) / 1000));
  return { ...data, secondsLeft };
}
