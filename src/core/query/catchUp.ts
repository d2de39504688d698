import { hashKey, type QueryKey } from '@tanstack/react-query';
import { leftAlone } from '#base/leftAlone';
import { pause } from '#base/pause';
import { authStore } from '#core/session/authStore';
import { askAnew } from './askAnew';
import { queryClient } from './queryClient';

/** An event waits this long for the answer to the action that caused it, so that both share one request. */
const GATHER_MS = 100;
const LEAST_MS = 250;
const LEAST_TIMEOUT_MS = 1_500;
const MOST_TIMEOUT_MS = 30_000;

interface Round {
  /** Changes before the request is sent are in its answer; later ones need another round. */
  isSent: boolean;
  readonly send: () => void;
  readonly answer: Promise<void>;
  /** Resolves after `answer`, and at least `LEAST_MS` after the start, so that quick changes share the next round. */
  readonly end: Promise<unknown>;
  /** Answer of the next round, if something changed after this one was sent. */
  next: Promise<void> | null;
}

/** The current round of each query key. */
const rounds = new Map<string, Round>();
// Requests of an earlier session don't count.
authStore.subscribe(() => rounds.clear());

/** Milliseconds until a request counts as lost and is sent again: several times as long as the last one took. */
let timeoutMs = LEAST_TIMEOUT_MS;

async function refetchUntilAnswered(queryKey: QueryKey): Promise<void> {
  let isAnswered = false;
  while (!isAnswered) {
    const askedAt = Date.now();
    const answer = askAnew(queryKey).then(() => true);
    isAnswered = await Promise.race([answer, pause(timeoutMs).then(() => false)]);
    const wanted = (isAnswered ? 4 : 2) * (Date.now() - askedAt);
    timeoutMs = Math.min(MOST_TIMEOUT_MS, Math.max(LEAST_TIMEOUT_MS, wanted));
  }
}

const markOutdated = (queryKey: QueryKey) => queryClient.invalidateQueries({ queryKey, refetchType: 'none' });

function begin(queryKey: QueryKey): Round {
  const name = hashKey(queryKey);
  let send = () => {};
  const isWanted = new Promise<void>((resolve) => {
    send = resolve;
  });
  const answer = isWanted.then(() => {
    round.isSent = true;
    return refetchUntilAnswered(queryKey);
  });
  const round: Round = { isSent: false, send, answer, end: Promise.all([answer, pause(LEAST_MS)]), next: null };
  rounds.set(name, round);
  round.end.then(() => {
    if (!round.next && rounds.get(name) === round) rounds.delete(name);
  });
  markOutdated(queryKey);
  return round;
}

function beginNow(queryKey: QueryKey): Promise<void> {
  const round = begin(queryKey);
  round.send();
  return round.answer;
}

/**
 * Refetches the queries whose keys begin with `queryKey`, after a change that an event or the answer to an action
 * reports. Changes during a request share the next one. Resolves with the first answer that includes the change.
 *
 * While nobody looks at the page, the queries are only marked as outdated.
 */
export function catchUp(queryKey: QueryKey, after: 'event' | 'action' = 'event'): Promise<void> {
  if (leftAlone.read()) return markOutdated(queryKey);
  const round = rounds.get(hashKey(queryKey)) ?? begin(queryKey);
  if (round.isSent) {
    round.next ??= round.end.then(() => beginNow(queryKey));
    return round.next;
  }
  if (after === 'action') round.send();
  else setTimeout(round.send, GATHER_MS);
  return round.answer;
}

leftAlone.subscribe(() => {
  if (leftAlone.read()) return;
  queryClient.refetchQueries({
    type: 'active',
    predicate: ({ state }) => state.isInvalidated && state.fetchStatus === 'idle',
  });
});
