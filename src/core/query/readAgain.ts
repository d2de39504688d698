import type { ServiceQuery, Something } from './defineQuery';
import { queryClient } from './queryClient';

/** Reads a query anew. Unlike `fetchQuery` it never joins a running request, which may miss the latest change. */
export async function readAgain<Answer extends Something>(record: ServiceQuery<Answer>): Promise<Answer> {
  await queryClient.cancelQueries({ queryKey: record.queryKey, exact: true });
  return queryClient.fetchQuery({ ...record, staleTime: 0 });
}
