import { useMutation } from '@tanstack/react-query';
import { useCallback, useEffect, useRef } from 'react';
import { askFirst } from './askFirst';
import type { Press, ServiceMutation } from './defineMutation';
import { pressToJoin } from './pressOnce';
import { queryClient } from './queryClient';
import { sendOnce } from './runMutation';
import { useLeaving } from './useLeaving';

/**
 * A service mutation for a component. `run` forgets the outcome, `runAsync` promises it; `pending`, `answer`, `error`
 * and `args` tell of the last run. What one gives to `run` as `onSuccess` or `onError` comes after the mutation's own
 * steps, and only while the component is there.
 *
 * `pending` is drawn a moment after `run`, so a busy button lets a fast double click through. What must not be done
 * twice says so in its record, as `oneAtATime`.
 *
 * Where the record asks the user first, all that begins with the yes, and the question leaves with the component: so the
 * hook stands in a list, not in its rows.
 */
export function useServiceMutation<Args, Answer>(mutation: ServiceMutation<Args, Answer>) {
  const heard = useRef<Press<Args, Answer>>(undefined);
  const leaving = useLeaving();
  const { mutate, mutateAsync, isPending, data, error, variables, reset } = useMutation(
    {
      mutationFn(args: Args) {
        const outcome = sendOnce(mutation, args, 'hand');
        heard.current = pressToJoin(mutation, args);
        return outcome;
      },
      gcTime: 0,
    },
    queryClient,
  );
  const runOnce = useCallback<typeof mutate>(
    (...press) => {
      const joined = pressToJoin(mutation, press[0]);
      // What the component says of the outcome is said once too.
      if (joined && joined === heard.current) joined.stayRecent();
      else mutate(...press);
    },
    [mutation, mutate],
  );
  const run = useCallback<typeof mutate>(
    (...press) => {
      askFirst(mutation, press[0], 'hand', () => runOnce(...press), leaving.current).catch(() => {
        // The user wants it not, and has nothing to be told.
      });
    },
    [mutation, runOnce, leaving],
  );
  const runAsync = useCallback<typeof mutateAsync>(
    (...press) => askFirst(mutation, press[0], 'hand', () => mutateAsync(...press), leaving.current),
    [mutation, mutateAsync, leaving],
  );
  const isSettled = variables !== undefined && !isPending;
  useEffect(() => {
    if (mutation.isSecret && isSettled) reset();
  }, [mutation.isSecret, isSettled, reset]);
  return { run, runAsync, pending: isPending, answer: data, error, args: variables, reset };
}
