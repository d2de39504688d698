import type { QueryKey } from '@tanstack/react-query';
import { answerWithin } from '#base/answerWithin';
import { pause } from '#base/pause';
import { refusalText } from '#core/format/refusalText';
import { isApiError } from '#core/http/apiError';
import { isUnanswered } from '#core/http/readApiError';
import { authStore } from '#core/session/authStore';
import { rememberUser } from '#core/session/rememberUser';
import { toast } from '#core/stores/toastStore';
import { actionText } from './actionText';
import { askFirst } from './askFirst';
import { catchUp } from './catchUp';
import type { ServiceMutation } from './defineMutation';
import { openOwnDialog } from './openOwnDialog';
import { type AskedBy, pressOnce } from './pressOnce';
import { tellDialog } from './useRefusal';

/** What has been done is done: a list that doesn't answer must not keep anybody from doing the next thing. */
const PATIENCE_MS = 5_000;

async function invalidate(keys: readonly QueryKey[], wait = false): Promise<void> {
  const fetches = Promise.all(keys.map((key) => catchUp(key, 'action')));
  if (wait) await answerWithin(PATIENCE_MS, fetches);
}

async function succeed<Args, Answer>(mutation: ServiceMutation<Args, Answer>, answer: Answer, args: Args) {
  const { succeeded, success, changedNothing, invalidates = [], invalidatesAnyway = [], waits } = mutation;
  let changed = invalidates;
  try {
    if (changedNothing?.(answer)) changed = [];
    succeeded?.(answer, args);
    if (success) toast.success(typeof success === 'function' ? success(answer, args) : actionText(success));
  } catch (error) {
    // The service has acted. A fault of ours must not make that look like a failure that calls for another try.
    reportError(error);
  }
  await invalidate([...changed, ...invalidatesAnyway], waits);
}

/** Long enough to read what to do now. */
const LOST_ANSWER_MS = 12_000;

function tellFailure<Args, Answer>(mutation: ServiceMutation<Args, Answer>, error: unknown, args: Args): void {
  const { failure, oneAtATime } = mutation;
  if (!failure || !isApiError(error) || tellDialog(oneAtATime?.(args), error)) return;
  toast.error(
    typeof failure === 'function' ? failure(error, args) : refusalText(error, { fallback: actionText(failure) }),
  );
}

/** Nobody knows whether the service has acted. The user has to look, at figures that are fetched anew. */
function tellLostAnswer<Args, Answer>({ failure, lostAnswer }: ServiceMutation<Args, Answer>): void {
  if (failure) toast.error(actionText(lostAnswer ?? 'aksiGagal.jawabanHilang'), { durationMs: LOST_ANSWER_MS });
}

/** A gateway may give up while the service is still at work. */
const LOOK_AGAIN_AFTER_MS = [3_000, 10_000];

async function lookAgain(keys: readonly QueryKey[]): Promise<void> {
  const isStillThere = rememberUser();
  for (const ms of LOOK_AGAIN_AFTER_MS) {
    await pause(ms);
    if (isStillThere()) invalidate(keys);
  }
}

/** What it acts on has gone, or was changed elsewhere: the screen still shows how it was before. */
const BEHIND = [404, 409, 410];

async function fail<Args, Answer>(mutation: ServiceMutation<Args, Answer>, error: unknown, args: Args) {
  const { reauth, treats, takeBack, findOut, invalidates = [], invalidatesAnyway = [], waits } = mutation;
  const operation = typeof reauth === 'function' ? reauth(args) : reauth ? actionText(reauth) : null;
  const opensDialog = reauth !== false && openOwnDialog(error, operation);
  const isTreated = !opensDialog && treats?.(error, args);
  const isLost = isUnanswered(error);
  const isBehind = isApiError(error) && BEHIND.includes(error.status);
  const maybeChanged = isLost || isBehind ? [...invalidates, ...invalidatesAnyway] : invalidatesAnyway;
  if (!isTreated) {
    if (isLost && findOut) findOut(args).finally(() => takeBack?.(args));
    else takeBack?.(args);
    if (isLost) {
      tellLostAnswer(mutation);
      lookAgain(maybeChanged);
    } else if (!opensDialog) tellFailure(mutation, error, args);
  }
  await invalidate(maybeChanged, waits);
}

/** What is shown ahead must not keep the request from being sent. */
function showAhead<Args, Answer>({ before }: ServiceMutation<Args, Answer>, args: Args): void {
  try {
    before?.(args);
  } catch (error) {
    reportError(error);
  }
}

async function send<Args, Answer>(mutation: ServiceMutation<Args, Answer>, args: Args): Promise<Answer> {
  const isStillThere = rememberUser();
  // Whatever comes of this try, it is not what the last one was refused for.
  tellDialog(mutation.oneAtATime?.(args), null);
  showAhead(mutation, args);
  let answer: Answer;
  try {
    answer = await mutation.request(authStore.getState().accessToken, args);
  } catch (error) {
    if (isStillThere()) await fail(mutation, error, args);
    else mutation.takeBack?.(args);
    throw error;
  }
  if (isStillThere()) await succeed(mutation, answer, args);
  else mutation.takeBack?.(args);
  return answer;
}

/**
 * Sends the request once and does all that belongs to it, whether or not the component that asked is still there. For a
 * user who has left meanwhile nothing is said or done.
 */
export function sendOnce<Args, Answer>(
  mutation: ServiceMutation<Args, Answer>,
  args: Args,
  by: AskedBy,
): Promise<Answer> {
  return pressOnce(mutation, args, by, () => send(mutation, args));
}

/** Asks the user first, where the record does so. */
export const runMutation = <Args, Answer>(
  mutation: ServiceMutation<Args, Answer>,
  args: Args,
  by: AskedBy = 'code',
): Promise<Answer> => askFirst(mutation, args, () => sendOnce(mutation, args, by));
