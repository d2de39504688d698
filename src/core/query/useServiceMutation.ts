import { useMutation } from '@tanstack/react-query';
import { useCallback, useEffect, useRef } from 'react';
import { askFirst } from './askFirst';
import { Declined } from './Declined';
import type { Press, ServiceMutation } from './defineMutation';
import { pressToJoin } from './pressOnce';
import { queryClient } from './queryClient';
import { sendOnce } from './runMutation';
import { useLeaving } from './useLeaving';

/**
 * Callbacks for the outcome of one press. They run after the mutation's own steps, and only while the component is
 * mounted.
 */
interface Callbacks<Answer> {
  /**
   * The request is being sent: the user has agreed, and it is not the second click of a double click, which gets no
   * callbacks. Show the expected result here.
   */
  onStart?(): void;
  onSuccess?(answer: Answer): void;
  onError?(error: unknown): void;
  onSettled?(): void;
}

interface Sent<Args, Answer> {
  readonly args: Args;
  readonly outcome: Promise<Answer>;
}

/**
 * A service mutation for a component. `run` takes callbacks for the outcome of each press, `runAsync` returns a
 * promise; `pending`, `answer`, `error` and `args` are those of the last press that was sent.
 *
 * `pending` renders a moment after `run`, so a disabled button does not stop a fast double click. Mutations that must
 * not run twice declare `oneAtATime`.
 *
 * If the record asks the user first, all this begins with the yes. The question closes when the component unmounts, so
 * call this hook in a list, not in its rows.
 */
export function useServiceMutation<Args, Answer>(mutation: ServiceMutation<Args, Answer>) {
  const heard = useRef(new WeakSet<Press<Args, Answer>>());
  const leaving = useLeaving();
  const { mutateAsync, isPending, data, error, variables, reset } = useMutation(
    { mutationFn: ({ outcome }: Sent<Args, Answer>) => outcome, gcTime: 0 },
    queryClient,
  );
  const begin = useCallback(
    (args: Args): Promise<Answer> => {
      // Throws if the press is refused; the component then keeps showing the running one.
      const outcome = sendOnce(mutation, args, 'hand');
      const press = pressToJoin(mutation, args);
      if (press) heard.current.add(press);
      return mutateAsync({ args, outcome });
    },
    [mutation, mutateAsync],
  );
  const runAsync = useCallback(
    (args: Args) => askFirst(mutation, args, () => begin(args), leaving.current),
    [mutation, begin, leaving],
  );
  const run = useCallback(
    (args: Args, { onStart, onSuccess, onError, onSettled }: Callbacks<Answer> = {}): void => {
      const beginOnce = () => {
        const joined = pressToJoin(mutation, args);
        if (!joined || !heard.current.has(joined)) {
          const outcome = begin(args);
          onStart?.();
          return outcome;
        }
        // This component already gets the outcome of the first press.
        joined.stayRecent();
        throw new Declined();
      };
      const isThere = () => !leaving.current?.aborted;
      askFirst(mutation, args, beginOnce, leaving.current).then(
        (answer) => {
          if (!isThere()) return;
          onSuccess?.(answer);
          onSettled?.();
        },
        (failure) => {
          if (failure instanceof Declined || !isThere()) return;
          onError?.(failure);
          onSettled?.();
        },
      );
    },
    [mutation, begin, leaving],
  );
  const isSettled = variables !== undefined && !isPending;
  useEffect(() => {
    if (mutation.isSecret && isSettled) reset();
  }, [mutation.isSecret, isSettled, reset]);
  return { run, runAsync, pending: isPending, answer: data, error, args: variables?.args, reset };
}
