import { type Query, QueryObserver, type QueryState } from '@tanstack/react-query';
import type { ServiceQuery, Something } from './defineQuery';
import type { LiveValue } from './liveValue';
import { pauseOf } from './pace';
import { queryClient } from './queryClient';

/** Pause between two tries until the first answer. Without their keys or profile, traders see no positions. */
const ASK_AGAIN_MS = 15_000;

/**
 * Makes a query readable outside components. From its first listener on it runs for the life of the page, since others
 * depend on it again and again.
 */
export function liveAnswer<Answer extends Something>(
  record: ServiceQuery<Answer>,
): LiveValue<QueryState<Answer> | undefined> {
  const options = () => ({
    ...record,
    enabled: record.gate.read(),
    refetchInterval: (query: Query<Answer, unknown>) => pauseOf(query, query.state.data === undefined && ASK_AGAIN_MS),
  });
  const observe = () => new QueryObserver(queryClient, options());
  let observer: ReturnType<typeof observe> | null = null;

  function start() {
    const started = observe();
    started.subscribe(() => {});
    record.gate.subscribe(() => started.setOptions(options()));
    return started;
  }

  return {
    read: () => queryClient.getQueryState(record.queryKey),
    subscribe(listener) {
      observer ??= start();
      return observer.subscribe(listener);
    },
  };
}
