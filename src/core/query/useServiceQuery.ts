import { type Query, type UseQueryResult, useQueries, useQuery } from '@tanstack/react-query';
import type { Poll, ServiceQuery, Something } from './defineQuery';
import { constant, derive, type LiveValue, useLiveValue } from './liveValue';
import { pauseOf } from './pace';
import { queryClient } from './queryClient';

interface Use<Answer, View> {
  /** Replaces the record's own polling; false turns it off. */
  readonly poll?: Poll<Answer> | false;
  /** Picks what the component needs of the answer. It renders again only when that changes. */
  readonly select?: (answer: Answer) => View;
}

const NOTHING = constant(undefined);

const isLive = <Answer>(poll: Poll<Answer> | false | undefined): poll is LiveValue<number> => typeof poll === 'object';

/** The record with the present gate and polling interval, since `useQuery` does not follow live values. */
function current<Answer extends Something>(record: ServiceQuery<Answer>, poll: Poll<Answer> | false | undefined) {
  const interval = isLive(poll) ? poll.read() : poll;
  return {
    ...record,
    enabled: record.gate.read(),
    refetchInterval: (query: Query<Answer, unknown>) =>
      pauseOf(query, typeof interval === 'function' ? interval(query.state.data) : interval),
  };
}

/**
 * Answer and status of a service query. A component renders again only for the fields that it reads: `const { data } =
 * useServiceQuery(positionsQuery())` ignores that a request is running.
 */
export function useServiceQuery<Answer extends Something>(
  record: ServiceQuery<Answer>,
  use?: Use<Answer, never>,
): UseQueryResult<Answer, unknown>;
export function useServiceQuery<Answer extends Something, Part>(
  record: ServiceQuery<Answer>,
  use: Use<Answer, Part>,
): UseQueryResult<Part, unknown>;
export function useServiceQuery<Answer extends Something, Part>(
  record: ServiceQuery<Answer>,
  { poll = record.poll, select }: Use<Answer, Part> = {},
): UseQueryResult<Answer | Part, unknown> {
  const { gate, view } = record;
  useLiveValue(gate);
  useLiveValue<unknown>(isLive(poll) ? poll : NOTHING);
  useLiveValue<unknown>(view ? view.changes : NOTHING);
  const inView = view && select ? (answer: Answer) => select(view.of(answer)) : (select ?? view?.of);
  return useQuery<Answer, unknown, Answer | Part>({ ...current(record, poll), select: inView }, queryClient);
}

/** Several queries side by side: one result for each, in order. */
export function useServiceQueries<Answer extends Something>(records: readonly ServiceQuery<Answer>[]) {
  const sources = records.flatMap(({ gate, poll, view }) => [
    gate,
    isLive(poll) ? poll : NOTHING,
    view?.changes ?? NOTHING,
  ]);
  useLiveValue(derive(sources, () => sources.map((source) => source.read()).join()));
  const queries = records.map((record) => ({ ...current(record, record.poll), select: record.view?.of }));
  return useQueries({ queries }, queryClient);
}
