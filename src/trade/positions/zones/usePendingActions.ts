import { useZoneWatchActions } from '#core/data/useZoneWatchActions';
import { useServiceMutation } from '#core/query/useServiceMutation';
import type { Zone } from '#records/zones';
import { cancelPending } from './cancelPending';
import { executePending } from './executePending';

/** Actions for waiting zones and signals. */
export function usePendingActions() {
  const cancelling = useServiceMutation(cancelPending);
  const executing = useServiceMutation(executePending);
  const watches = useZoneWatchActions();

  return {
    cancel: (zone: Zone) => cancelling.run(zone),
    isCancelling: cancelling.pending,
    execute: (signal: Zone) => executing.run(signal),
    isExecuting: executing.pending,
    /** Notifies the user when the price comes near. */
    watch: ({ id, symbol: pair, exchange, zone_low: low, zone_high: high }: Zone) =>
      watches.create({ pair, exchange, low, high, source: 'pending_zone', sourceRef: id }),
    isWatching: watches.isPending,
  };
}

export type PendingActions = ReturnType<typeof usePendingActions>;
