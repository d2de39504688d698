/*
 * Runs a service query and shows its key, its status and when it last answered.
 */
import type { ServiceQuery, Something } from '#core/query/defineQuery';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { Dot } from '#ui/Dot';
import { KeyValue } from '#ui/KeyValue';

const TONES = { success: 'bull', error: 'bear', pending: 'quiet' } as const;

interface QueryStateProps<Answer extends Something> {
  readonly of: ServiceQuery<Answer>;
}

export function QueryState<Answer extends Something>({ of: query }: QueryStateProps<Answer>) {
  const { status, isFetching, dataUpdatedAt } = useServiceQuery(query);
  // Without this check, a zero would print as the clock time of the epoch.
  const answered = dataUpdatedAt > 0 ? new Date(dataUpdatedAt).toLocaleTimeString('en-GB') : 'never';
  // Null key parts are dropped, since `join` would leave a double space for each. The word
  // `fetching` takes the place of the time while a request runs.
  return (
    <KeyValue label={query.queryKey.filter((part) => part !== null).join(' ')}>
      <span className="row">
        <Dot tone={TONES[status]} />
        {status}, {isFetching ? 'fetching' : answered}
      </span>
    </KeyValue>
  );
}
