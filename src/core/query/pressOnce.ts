import { hashKey } from '@tanstack/react-query';
import { DOUBLE_CLICK_MS } from '#base/doubleClick';
import { pause } from '#base/pause';
import { authStore } from '#core/session/authStore';
import { toast } from '#core/stores/toastStore';
import { actionText } from './actionText';
import type { Press, ServiceMutation } from './defineMutation';

function refuse(): never {
  const told = actionText('aksiGagal.masihDiproses');
  toast.warning(told);
  throw new Error(told);
}

/** Who asks: the user's hand may click twice, code means what it does. */
export type AskedBy = 'hand' | 'code';

const nameOf = (thing: unknown) => hashKey([authStore.getState().user?.id, thing]);

interface Joinable<Args, Answer> {
  oneAtATime?(args: Args): unknown;
  wantsElse?(first: Args, second: Args, isDoubleClick: boolean): boolean;
  readonly presses: ReadonlyMap<string, Press<Args, Answer>>;
}

/** The press that another one by hand belongs to, if there is one. */
export function pressToJoin<Args, Answer>(
  { oneAtATime, wantsElse, presses }: Joinable<Args, Answer>,
  args: Args,
): Press<Args, Answer> | undefined {
  const first = oneAtATime && presses.get(nameOf(oneAtATime(args)));
  return first && !wantsElse?.(first.args, args, first.isRecent) ? first : undefined;
}

/** Sends, unless the same is under way: then the press joins that one, or is refused if it wants something else. */
export async function pressOnce<Args, Answer>(
  mutation: ServiceMutation<Args, Answer>,
  args: Args,
  by: AskedBy,
  send: () => Promise<Answer>,
): Promise<Answer> {
  const { oneAtATime, presses } = mutation;
  if (!oneAtATime) return send();
  const joined = pressToJoin(mutation, args);
  if (joined && (joined.isUnderWay || by === 'hand')) return joined.outcome;
  const name = nameOf(oneAtATime(args));
  if (presses.get(name)?.isUnderWay) refuse();

  const press: Press<Args, Answer> = { args, outcome: send(), isUnderWay: true, isRecent: true };
  presses.set(name, press);
  const forget = () => {
    if (!press.isUnderWay && !press.isRecent && presses.get(name) === press) presses.delete(name);
  };
  const answered = () => {
    press.isUnderWay = false;
    forget();
  };
  press.outcome.then(answered, answered);
  // An answer may come between the two clicks of a double click.
  pause(DOUBLE_CLICK_MS).then(() => {
    press.isRecent = false;
    forget();
  });
  return press.outcome;
}
