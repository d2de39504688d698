import type { Query, QueryKey } from '@tanstack/react-query';
import { queryClient } from './queryClient';

const hasNoAnswer = ({ state }: Query) => state.data === undefined;

/**
 * Refetches every query whose key begins with `queryKey`: at once if it is on screen, otherwise when it is next used. A
 * request that is running for the screen is cancelled, since its answer may be older than the change.
 */
export async function askAnew(queryKey: QueryKey): Promise<void> {
  // `invalidateQueries` does not restart a request that has never been answered.
  queryClient.cancelQueries({ queryKey, type: 'active', predicate: hasNoAnswer }, { silent: true });
  await queryClient.invalidateQueries({ queryKey });
}
