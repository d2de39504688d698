import { hashKey } from '@tanstack/react-query';
import { DOUBLE_CLICK_MS } from '#base/doubleClick';
import type { ApiError } from '#core/http/apiError';
import { authStore } from '#core/session/authStore';
import { toast } from '#core/stores/toastStore';
import { actionText } from './actionText';
import type { Press, ServiceMutation } from './defineMutation';

/** A refusal of ours, which reads like one of the service: nobody must take it for a lost answer. */
class NotSent extends Error implements ApiError {
  readonly status = 409;
  readonly detail = this.message;
}

function refuse(): never {
  const told = actionText('aksiGagal.masihDiproses');
  toast.warning(told);
  throw new NotSent(told);
}

/** Who asks: the user's hand may click twice, code means what it does. */
export type AskedBy = 'hand' | 'code';

/** Names what somebody acts on. */
export const nameOf = (thing: unknown) => hashKey([authStore.getState().user?.id, thing]);

/** What the lock needs of a mutation. */
export interface Lock<Args, Answer> {
  oneAtATime?(args: Args): unknown;
  wantsElse?(first: Args, second: Args, isDoubleClick: boolean): boolean;
  readonly presses: ReadonlyMap<string, Press<Args, Answer>>;
}

/** The press that another one by hand belongs to, if there is one. */
export function pressToJoin<Args, Answer>(
  { oneAtATime, wantsElse, presses }: Lock<Args, Answer>,
  args: Args,
): Press<Args, Answer> | undefined {
  const first = oneAtATime && presses.get(nameOf(oneAtATime(args)));
  return first && !wantsElse?.(first.args, args, first.isRecent) ? first : undefined;
}

/** Sends, unless the same is under way: then the press joins that one, or is refused if it wants something else. */
export function pressOnce<Args, Answer>(
  mutation: ServiceMutation<Args, Answer>,
  args: Args,
  by: AskedBy,
  send: () => Promise<Answer>,
): Promise<Answer> {
  const { oneAtATime, presses } = mutation;
  if (!oneAtATime) return send();
  const joined = pressToJoin(mutation, args);
  if (joined && (joined.isUnderWay || by === 'hand')) {
    joined.stayRecent();
    return joined.outcome;
  }
  const name = nameOf(oneAtATime(args));
  if (presses.get(name)?.isUnderWay) refuse();

  let timer: ReturnType<typeof setTimeout> | undefined;
  const press: Press<Args, Answer> = {
    args,
    outcome: send(),
    isUnderWay: true,
    isRecent: true,
    stayRecent() {
      press.isRecent = true;
      clearTimeout(timer);
      timer = setTimeout(() => {
        press.isRecent = false;
        if (!press.isUnderWay && presses.get(name) === press) presses.delete(name);
      }, DOUBLE_CLICK_MS);
    },
  };
  presses.set(name, press);
  press.stayRecent();
  // Whoever clicks in the moment of the answer has not seen it.
  const answered = () => {
    press.isUnderWay = false;
    press.stayRecent();
  };
  press.outcome.then(answered, answered);
  return press.outcome;
}
