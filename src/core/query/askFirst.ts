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

/** While something is being done nobody is asked about it. */
const mustAsk = <Args, Answer>({ asks, oneAtATime, presses }: Asking<Args, Answer>, args: Args): boolean =>
  asks !== undefined && !presses.get(nameOf(oneAtATime?.(args)))?.isUnderWay;

/** What was told may have changed while the question was read, or the device slept: then it is asked anew. */
async function askUntilFresh(asks: Asks, leaving?: AbortSignal): Promise<boolean> {
  const askedAt = Date.now();
  const isConfirmed = await askUser(asks, leaving);
  return isConfirmed && (isRecent(askedAt, QUESTION_LIMIT_MS) || askUntilFresh(asks, leaving));
}

/** Another press for what is being asked about adds nothing to the first one. */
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

/** Goes on once the user wants it: at once where the mutation asks nothing. A no is told as `Declined`. */
export async function askFirst<Args, Answer, Outcome>(
  mutation: Asking<Args, Answer>,
  args: Args,
  goOn: () => Outcome | Promise<Outcome>,
  leaving?: AbortSignal,
): Promise<Outcome> {
  if (mustAsk(mutation, args) && !(await isWanted(mutation, args, leaving))) throw new Declined();
  return goOn();
}
