import { useMutation } from '@tanstack/react-query';
import type { ServiceMutation } from './defineMutation';
import { queryClient } from './queryClient';
import { runMutation } from './runMutation';

/**
 * A service mutation for a component. `run` forgets the outcome, `runAsync` promises it; `pending`, `error` and `args`
 * tell of the last run. What one gives to `run` as `onSuccess` or `onError` comes after the mutation's own steps, and only
 * while the component is there.
 */
export function useServiceMutation<Args, Answer>(mutation: ServiceMutation<Args, Answer>) {
  const { mutate, mutateAsync, isPending, error, variables, reset } = useMutation(
    {
      mutationFn: (args: Args) => runMutation(mutation, args),
      // Arguments may be secrets, like an exchange key: they go with the component.
      gcTime: 0,
    },
    queryClient,
  );
  return { run: mutate, runAsync: mutateAsync, pending: isPending, error, args: variables, reset };
}
