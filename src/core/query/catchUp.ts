import { hashKey, type QueryKey } from '@tanstack/react-query';
import { leftAlone } from '#base/leftAlone';
import { pause } from '#base/pause';
import { authStore } from '#core/session/authStore';
import { askAnew } from './askAnew';
import { queryClient } from './queryClient';

/** An event waits so long for the answer to the action that it tells of. */
const GATHER_MS = 100;
const LEAST_MS = 250;
const LEAST_PATIENCE_MS = 1_500;
const MOST_PATIENCE_MS = 30_000;

interface Round {
  /** Until it is sent, whatever changes is in its answer. */
  isSent: boolean;
  readonly send: () => void;
  readonly answer: Promise<void>;
  /** Later than its answer, so that what changes in quick succession is asked for together. */
  readonly end: Promise<unknown>;
  /** The answer of the round after it, if something has changed again. */
  next: Promise<void> | null;
}

/** What is being asked for. */
const rounds = new Map<string, Round>();
// Nobody waits for what was asked for with another session.
authStore.subscribe(() => rounds.clear());

/** After this a request is taken for lost and sent anew: several times as long as the last one took. */
let patience = LEAST_PATIENCE_MS;

async function askUntilAnswered(queryKey: QueryKey): Promise<void> {
  let isAnswered = false;
  while (!isAnswered) {
    const askedAt = Date.now();
    const answer = askAnew(queryKey).then(() => true);
    isAnswered = await Promise.race([answer, pause(patience).then(() => false)]);
    const wanted = (isAnswered ? 4 : 2) * (Date.now() - askedAt);
    patience = Math.min(MOST_PATIENCE_MS, Math.max(LEAST_PATIENCE_MS, wanted));
  }
}

const note = (queryKey: QueryKey) => queryClient.invalidateQueries({ queryKey, refetchType: 'none' });

function begin(queryKey: QueryKey): Round {
  const name = hashKey(queryKey);
  let send = () => {};
  const isWanted = new Promise<void>((resolve) => {
    send = resolve;
  });
  const answer = isWanted.then(() => {
    round.isSent = true;
    return askUntilAnswered(queryKey);
  });
  const round: Round = { isSent: false, send, answer, end: Promise.all([answer, pause(LEAST_MS)]), next: null };
  rounds.set(name, round);
  round.end.then(() => {
    if (!round.next && rounds.get(name) === round) rounds.delete(name);
  });
  note(queryKey);
  return round;
}

function beginNow(queryKey: QueryKey): Promise<void> {
  const round = begin(queryKey);
  round.send();
  return round.answer;
}

/**
 * To be called for each change that an event tells of, or the answer to an action. However many follow while it is being
 * asked for, they are asked for together, after that. The promise ends with the answer that knows of the change.
 *
 * While nobody looks at the page, what has changed is only noted.
 */
export function catchUp(queryKey: QueryKey, after: 'event' | 'action' = 'event'): Promise<void> {
  if (leftAlone.read()) return note(queryKey);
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
