import { isRecent } from '#base/isRecent';
import { QUESTION_LIMIT_MS } from '#base/timeLimits';
import { type Asks, askUser } from './askUser';
import { Declined } from './Declined';
import type { Asked } from './defineMutation';
import { type Lock, nameOf } from './pressOnce';

interface Asking<Args, Answer> extends Lock<Args, Answer> {
  asks?(args: Args): ReturnType<Asks>;
  readonly asked: Map<string, Asked<Args>>;
}

/**
 * Whether to ask the user first. While a press on the same thing is running, a new one joins it or is refused, so no
 * question is needed.
 */
const mustAsk = <Args, Answer>({ asks, oneAtATime, presses }: Asking<Args, Answer>, args: Args): boolean =>
  asks !== undefined && !presses.get(nameOf(oneAtATime?.(args)))?.isUnderWay;

/** Asks again if the yes comes after `QUESTION_LIMIT_MS`, since the facts in the question may have changed. */
async function askUntilFresh(asks: Asks, leaving?: AbortSignal): Promise<boolean> {
  const askedAt = Date.now();
  const isConfirmed = await askUser(asks, leaving);
  return isConfirmed && (isRecent(askedAt, QUESTION_LIMIT_MS) || askUntilFresh(asks, leaving));
}

/**
 * Whether the user says yes. A press that repeats the one being asked about returns false and leaves its question open.
 */
async function isWanted<Args, Answer>(
  { asks, asked, oneAtATime, wantsElse }: Asking<Args, Answer>,
  args: Args,
  leaving?: AbortSignal,
): Promise<boolean> {
  const name = nameOf(oneAtATime ? oneAtATime(args) : args);
  const first = asked.get(name);
  if (first && !wantsElse?.(first.args, args, false)) return false;
  const own = { args };
  asked.set(name, own);
  const isConfirmed = await askUntilFresh(() => asks?.(args) ?? null, leaving);
  if (asked.get(name) === own) asked.delete(name);
  return isConfirmed;
}

/** Calls `goOn` once the user agrees, or at once if the mutation asks nothing. Throws `Declined` otherwise. */
export async function askFirst<Args, Answer, Outcome>(
  mutation: Asking<Args, Answer>,
  args: Args,
  goOn: () => Outcome | Promise<Outcome>,
  leaving?: AbortSignal,
): Promise<Outcome> {
  if (mustAsk(mutation, args) && !(await isWanted(mutation, args, leaving))) throw new Declined();
  return goOn();
}
