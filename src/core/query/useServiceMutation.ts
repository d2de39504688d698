import { useMutation } from '@tanstack/react-query';
import { useCallback, useEffect, useRef } from 'react';
import { askFirst } from './askFirst';
import { Declined } from './Declined';
import type { Press, ServiceMutation } from './defineMutation';
import { pressToJoin } from './pressOnce';
import { queryClient } from './queryClient';
import { sendOnce } from './runMutation';
import { useLeaving } from './useLeaving';

/** What a component says of the outcome of one press, after the mutation's own steps and only while it is there. */
interface Told<Answer> {
  /**
   * The press is being sent: the user has said yes, and it is no second click of a double click, of which nothing else
   * would be told. Draw here what is shown ahead of the answer.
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
 * A service mutation for a component. `run` tells of each press what came of it, `runAsync` promises it; `pending`,
 * `answer`, `error` and `args` are those of the last one that was sent.
 *
 * `pending` is drawn a moment after `run`, so a busy button lets a fast double click through. What must not be done
 * twice says so in its record, as `oneAtATime`.
 *
 * Where the record asks the user first, all that begins with the yes, and the question leaves with the component: so the
 * hook stands in a list, not in its rows.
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
      // Throws when it is refused: then the component goes on telling of what is under way.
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
    (args: Args, { onStart, onSuccess, onError, onSettled }: Told<Answer> = {}): void => {
      const beginOnce = () => {
        const joined = pressToJoin(mutation, args);
        if (!joined || !heard.current.has(joined)) {
          const outcome = begin(args);
          onStart?.();
          return outcome;
        }
        // What the component says of the outcome is said once too.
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
