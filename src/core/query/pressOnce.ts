import { hashKey } from '@tanstack/react-query';
import { DOUBLE_CLICK_MS } from '#base/doubleClick';
import { authStore } from '#core/session/authStore';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';
import type { Press, ServiceMutation } from './defineMutation';
import { NotSent } from './NotSent';

function refuse(): never {
  const message = translate('aksiGagal.masihDiproses');
  toast.warning(message);
  throw new NotSent(message);
}

/** Source of a call: a user's hand may double-click, code means every call. */
export type AskedBy = 'hand' | 'code';

/** Key of what a mutation acts on, different for each user. */
export const nameOf = (thing: unknown) => hashKey([authStore.getState().user?.id, thing]);

/** Fields of a mutation that the lock reads. */
export interface Lock<Args, Answer> {
  oneAtATime?(args: Args): unknown;
  wantsElse?(first: Args, second: Args, isDoubleClick: boolean): boolean;
  readonly presses: ReadonlyMap<string, Press<Args, Answer>>;
}

/** The earlier press that another one by hand joins, if there is one. */
export function pressToJoin<Args, Answer>(
  { oneAtATime, wantsElse, presses }: Lock<Args, Answer>,
  args: Args,
): Press<Args, Answer> | undefined {
  const first = oneAtATime && presses.get(nameOf(oneAtATime(args)));
  return first && !wantsElse?.(first.args, args, first.isRecent) ? first : undefined;
}

/**
 * Sends the request, unless the same is running or was clicked a moment ago: then the press joins that one. It is
 * refused if something else is running on the same thing.
 */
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
  // A user who clicks at the moment of the answer has not seen it yet.
  const answered = () => {
    press.isUnderWay = false;
    press.stayRecent();
  };
  press.outcome.then(answered, answered);
  return press.outcome;
}
