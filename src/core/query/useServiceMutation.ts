import { useMutation } from '@tanstack/react-query';
import { useEffect } from 'react';
import type { ServiceMutation } from './defineMutation';
import { queryClient } from './queryClient';
import { runMutation } from './runMutation';

/**
 * A service mutation for a component. `run` forgets the outcome, `runAsync` promises it; `pending`, `error` and `args`
 * tell of the last run. What one gives to `run` as `onSuccess` or `onError` comes after the mutation's own steps, and
 * only while the component is there.
 *
 * `pending` is drawn a moment after `run`, so a busy button lets a fast double click through. What moves money or deletes
 * says so in its record, as `oneAtATime`, and is then done once.
 */
export function useServiceMutation<Args, Answer>(mutation: ServiceMutation<Args, Answer>) {
  const { mutate, mutateAsync, isPending, error, variables, reset } = useMutation(
    {
      mutationFn: (args: Args) => runMutation(mutation, args, 'hand'),
      gcTime: 0,
    },
    queryClient,
  );
  const isSettled = variables !== undefined && !isPending;
  useEffect(() => {
    if (mutation.isSecret && isSettled) reset();
  }, [mutation.isSecret, isSettled, reset]);
  return { run: mutate, runAsync: mutateAsync, pending: isPending, error, args: variables, reset };
}
