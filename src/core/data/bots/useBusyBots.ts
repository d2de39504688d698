import { useMutationState } from '@tanstack/react-query';
import { at } from '#base/jsonText';
import { queryClient } from '#core/query/queryClient';

/** Ids of the grid and DCA bots with a running act, started on any screen. */
export function useBusyBots(): ReadonlySet<unknown> {
  const ids = useMutationState(
    { filters: { status: 'pending' }, select: ({ state }) => at(state.variables, 'args', 'bot', 'id') },
    queryClient,
  );
  return new Set(ids);
}
