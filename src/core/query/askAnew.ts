import type { Query, QueryKey } from '@tanstack/react-query';
import { queryClient } from './queryClient';

const hasNoAnswer = ({ state }: Query) => state.data === undefined;

/**
 * Fetches anew whatever has a key that begins with this one: at once where it is on screen, else when it is next
 * wanted. Requests that are under way are aborted, since their answers may be older than the change.
 */
export async function askAnew(queryKey: QueryKey): Promise<void> {
  // The library would go on waiting for a first answer.
  queryClient.cancelQueries({ queryKey, type: 'active', predicate: hasNoAnswer }, { silent: true });
  await queryClient.invalidateQueries({ queryKey });
}
