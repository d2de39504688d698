import type { QueryKey } from '@tanstack/react-query';
import { answerWithin } from '#base/answerWithin';
import { pause } from '#base/pause';
import { refusalText } from '#core/format/refusalText';
import { isApiError } from '#core/http/apiError';
import { isUnanswered } from '#core/http/readApiError';
import { authStore } from '#core/session/authStore';
import { rememberUser } from '#core/session/rememberUser';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';
import { askFirst } from './askFirst';
import { catchUp } from './catchUp';
import type { ServiceMutation } from './defineMutation';
import { openOwnDialog } from './openOwnDialog';
import { type AskedBy, nameOf, pressOnce } from './pressOnce';
import { tellDialog } from './useRefusal';

/** The action itself is done: a list that doesn't answer must not block the next one. */
const PATIENCE_MS = 5_000;

async function invalidate(keys: readonly QueryKey[], wait = false): Promise<void> {
  const fetches = Promise.all(keys.map((key) => catchUp(key, 'action')));
  if (wait) await answerWithin(PATIENCE_MS, fetches);
}

const about = <Args, Answer>(mutation: ServiceMutation<Args, Answer>, args: Args, text: string) =>
  mutation.about?.(args, text) ?? text;

async function succeed<Args, Answer>(mutation: ServiceMutation<Args, Answer>, answer: Answer, args: Args) {
  const { succeeded, success, changedNothing, invalidates = [], invalidatesAnyway = [], waits } = mutation;
  let changed = invalidates;
  try {
    if (changedNothing?.(answer)) changed = [];
    succeeded?.(answer, args);
    if (success) {
      toast.success(about(mutation, args, typeof success === 'function' ? success(answer, args) : translate(success)));
    }
  } catch (error) {
    // The service has acted. An error here must not look like a failure, or the user would try again.
    reportError(error);
  }
  await invalidate([...changed, ...invalidatesAnyway], waits);
}

/** Long enough to read what to do next. */
const FAILURE_MS = 12_000;

/** Toasts of refusals, by what the mutation acts on. Another try makes them untrue. */
const refusals = new Map<string, number>();

function reportFailure<Args, Answer>(mutation: ServiceMutation<Args, Answer>, error: unknown, args: Args): void {
  const { failure, oneAtATime } = mutation;
  if (!failure || !isApiError(error) || tellDialog(oneAtATime?.(args), error)) return;
  const text =
    typeof failure === 'function' ? failure(error, args) : refusalText(error, { fallback: translate(failure) });
  // Only what the next try takes back may stay for long. The rest would soon contradict a success.
  const shown = toast.error(about(mutation, args, text), oneAtATime && { durationMs: FAILURE_MS });
  if (oneAtATime) refusals.set(nameOf(oneAtATime(args)), shown);
}

/** Reports an unknown outcome: the service may have acted. The user has to check the figures, which are refetched. */
function reportLostAnswer<Args, Answer>(mutation: ServiceMutation<Args, Answer>, args: Args): void {
  const { failure, lostAnswer = 'aksiGagal.jawabanHilang' } = mutation;
  if (failure) toast.error(about(mutation, args, translate(lostAnswer)), { durationMs: FAILURE_MS });
}

/** Delays of further refetches. The service may still be working after a gateway has given up. */
const REFETCH_AFTER_MS = [3_000, 10_000];

async function refetchLater(keys: readonly QueryKey[]): Promise<void> {
  const isStillThere = rememberUser();
  for (const ms of REFETCH_AFTER_MS) {
    await pause(ms);
    if (isStillThere()) invalidate(keys);
  }
}

/** Statuses of refusals because the thing is gone or was changed elsewhere: the screen is outdated. */
const OUTDATED_STATUSES = [404, 409, 410];

async function fail<Args, Answer>(mutation: ServiceMutation<Args, Answer>, error: unknown, args: Args) {
  const { reauth, treats, takeBack, findOut, invalidates = [], invalidatesAnyway = [], waits } = mutation;
  const operation = typeof reauth === 'function' ? reauth(args) : reauth ? translate(reauth) : null;
  const opensDialog = reauth !== false && openOwnDialog(error, operation);
  const isTreated = !opensDialog && treats?.(error, args);
  const isLost = isUnanswered(error);
  const isOutdated = isApiError(error) && OUTDATED_STATUSES.includes(error.status);
  const maybeChanged = isLost || isOutdated ? [...invalidates, ...invalidatesAnyway] : invalidatesAnyway;
  if (!isTreated) {
    if (isLost && findOut) findOut(args).finally(() => takeBack?.(args));
    else takeBack?.(args);
    if (isLost) {
      reportLostAnswer(mutation, args);
      refetchLater(maybeChanged);
    } else if (!opensDialog) reportFailure(mutation, error, args);
  }
  await invalidate(maybeChanged, waits);
}

/** Runs `before`. An error in it must not keep the request from being sent. */
function runBefore<Args, Answer>({ before }: ServiceMutation<Args, Answer>, args: Args): void {
  try {
    before?.(args);
  } catch (error) {
    reportError(error);
  }
}

async function send<Args, Answer>(mutation: ServiceMutation<Args, Answer>, args: Args): Promise<Answer> {
  const isStillThere = rememberUser();
  // The reason of the last refusal does not apply to this try.
  const subject = mutation.oneAtATime?.(args);
  tellDialog(subject, null);
  const refusal = refusals.get(nameOf(subject));
  if (refusal !== undefined) toast.dismiss(refusal);
  runBefore(mutation, args);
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
 * Sends the request and runs all steps around it, even if the component that asked is gone. If the user has signed out
 * meanwhile, only `takeBack` runs.
 */
export function sendOnce<Args, Answer>(
  mutation: ServiceMutation<Args, Answer>,
  args: Args,
  by: AskedBy,
): Promise<Answer> {
  return pressOnce(mutation, args, by, () => send(mutation, args));
}

/** Sends like `sendOnce`, after asking the user if the record has a question. */
export const runMutation = <Args, Answer>(
  mutation: ServiceMutation<Args, Answer>,
  args: Args,
  by: AskedBy = 'code',
): Promise<Answer> => askFirst(mutation, args, () => sendOnce(mutation, args, by));
