import type { QueryKey } from '@tanstack/react-query';
import { queryClient } from './queryClient';

/** All pages that were opened, or cut off, in the same moment would else ask in step for ever. */
const OWN_PACE = 0.9 + 0.1 * Math.random();
const LONGEST_PAUSE_MS = 60_000;

const SPREAD_MS = 5_000;

interface Asked {
  readonly state: { readonly status: string; readonly errorUpdateCount: number };
}

/** How often each query had failed in all when it was last answered. */
const forgiven = new WeakMap<object, number>();
let comingBack: ReturnType<typeof setTimeout> | undefined;

function askFailed(): void {
  queryClient.refetchQueries({
    type: 'active',
    predicate: ({ state }) => state.status === 'error' && state.fetchStatus === 'idle',
  });
}

queryClient.getQueryCache().subscribe((event) => {
  if (event.type !== 'updated' || event.action.type !== 'success') return;
  const { errorUpdateCount } = event.query.state;
  const isBack = errorUpdateCount > (forgiven.get(event.query) ?? 0);
  forgiven.set(event.query, errorUpdateCount);
  // Where one answers again, the others may too.
  if (!isBack) return;
  clearTimeout(comingBack);
  comingBack = setTimeout(askFailed, SPREAD_MS * Math.random());
});

/** How often in a row it has not been answered. */
const failuresOf = (query: Asked) =>
  query.state.status === 'success' ? 0 : query.state.errorUpdateCount - (forgiven.get(query) ?? 0);

/**
 * How long to wait until it is asked for again. The pauses grow while it fails: a service that is down comes back sooner
 * when not everybody calls it.
 */
export function pauseOf(query: Asked, pollMs: number | false | undefined): number | false {
  if (!pollMs) return false;
  const growing = pollMs * 2 ** Math.max(0, failuresOf(query) - 1);
  return Math.max(pollMs, Math.min(growing, LONGEST_PAUSE_MS)) * OWN_PACE;
}

/** A first failure is asked for again at once; after that its next turn is soon enough. */
export function isFailing(queryKey: QueryKey): boolean {
  const query = queryClient.getQueryCache().find({ queryKey });
  return query !== undefined && failuresOf(query) > 0;
}
