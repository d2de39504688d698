import type { QueryKey } from '@tanstack/react-query';
import { queryClient } from './queryClient';

/** Random for each page: pages that were opened or reconnected together would otherwise poll in step. */
const OWN_PACE = 0.9 + 0.1 * Math.random();
const LONGEST_PAUSE_MS = 60_000;

const SPREAD_MS = 5_000;

interface Asked {
  readonly state: { readonly status: string; readonly errorUpdateCount: number };
}

/** Total number of failures of each query at its last answer. */
const earlierFailures = new WeakMap<object, number>();
let refetchTimer: ReturnType<typeof setTimeout> | undefined;

function refetchFailed(): void {
  queryClient.refetchQueries({
    type: 'active',
    predicate: ({ state }) => state.status === 'error' && state.fetchStatus === 'idle',
  });
}

queryClient.getQueryCache().subscribe((event) => {
  if (event.type !== 'updated' || event.action.type !== 'success') return;
  const { errorUpdateCount } = event.query.state;
  const isBack = errorUpdateCount > (earlierFailures.get(event.query) ?? 0);
  earlierFailures.set(event.query, errorUpdateCount);
  // Once one query answers again, the other failed ones are refetched too.
  if (!isBack) return;
  clearTimeout(refetchTimer);
  refetchTimer = setTimeout(refetchFailed, SPREAD_MS * Math.random());
});

/** Number of failures since the last answer. */
const failuresOf = (query: Asked) =>
  query.state.status === 'success' ? 0 : query.state.errorUpdateCount - (earlierFailures.get(query) ?? 0);

/**
 * Milliseconds until the next poll. The pauses grow while the query fails: a service that is down recovers sooner with
 * fewer requests.
 */
export function pauseOf(query: Asked, pollMs: number | false | undefined): number | false {
  if (!pollMs) return false;
  const growing = pollMs * 2 ** Math.max(0, failuresOf(query) - 1);
  return Math.max(pollMs, Math.min(growing, LONGEST_PAUSE_MS)) * OWN_PACE;
}

/** Whether a query is still failing. Only its first failure is retried at once; later ones wait for the next poll. */
export function isFailing(queryKey: QueryKey): boolean {
  const query = queryClient.getQueryCache().find({ queryKey });
  return query !== undefined && failuresOf(query) > 0;
}
