import type { ServiceQuery, Something } from './defineQuery';
import { queryClient } from './queryClient';

/**
 * Reads a query anew, with a request of its own: a running one may miss the latest change, and if the list on screen is
 * closed meanwhile, it would end with the old answer.
 */
export async function readAgain<Answer extends Something>(record: ServiceQuery<Answer>): Promise<Answer> {
  const queryKey = [...record.queryKey, Date.now()];
  const answer = await queryClient.fetchQuery({ ...record, queryKey, staleTime: 0, gcTime: 0 });
  // An older request would bring back the answer before.
  queryClient.cancelQueries({ queryKey: record.queryKey, exact: true });
  queryClient.setQueryData<Answer>(record.queryKey, answer);
  return answer;
}
