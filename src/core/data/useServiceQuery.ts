import { useQuery } from '@tanstack/react-query';
import type { Poll, ServiceQuery, Something } from './defineQuery';
import { constant, type LiveValue, useLiveValue } from './liveValue';
import { queryClient } from './queryClient';

interface Use<Answer, View> {
  /** Replaces the record's own polling; false turns it off. */
  readonly poll?: Poll<Answer> | false;
  /** What the component needs of the answer; it is drawn again only when that changes. */
  readonly select?: (answer: Answer) => View;
}

const NOTHING = constant(undefined);

const isLive = <Answer>(poll: Poll<Answer> | false | undefined): poll is LiveValue<number> => typeof poll === 'object';

/**
 * The answer of a service query and how it stands. A component is drawn again only for what it takes from the result:
 * `const { data } = useServiceQuery(positionsQuery())` ignores that a request is running.
 */
export function useServiceQuery<Answer extends Something, View = Answer>(
  record: ServiceQuery<Answer>,
  { poll = record.poll, select }: Use<Answer, View> = {},
) {
  const open = useLiveValue(record.gate);
  const livePoll = useLiveValue<number | undefined>(isLive(poll) ? poll : NOTHING);
  return useQuery(
    {
      ...record,
      select,
      enabled: open && record.when,
      refetchInterval: typeof poll === 'function' ? ({ state }) => poll(state.data) : isLive(poll) ? livePoll : poll,
    },
    queryClient,
  );
}
