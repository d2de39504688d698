import { useMutationState } from '@tanstack/react-query';
import { at } from '#base/jsonText';
import { queryClient } from '#core/query/queryClient';

/** The ids of the grid and DCA bots that something is being done to, whichever screen has asked for it. */
export function useBusyBots(): ReadonlySet<unknown> {
  const ids = useMutationState(
    { filters: { status: 'pending' }, select: ({ state }) => at(state.variables, 'args', 'bot', 'id') },
    queryClient,
  );
  return new Set(ids);
}
