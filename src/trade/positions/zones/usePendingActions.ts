/*
 * Bundles cancelling, executing and watching a waiting zone or signal into one hook. Cancel and
 * execute hand the whole zone to a service mutation, and the one for cancelling carries the texts
 * of its question in `asks`. Watching puts no question together: it creates a price watch from the
 * zone's band.
 */
import { useZoneWatchActions } from '#core/data/useZoneWatchActions';
import { cancelZoneMutation } from '#core/data/zones';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { translate } from '#i18n/catalogue';
import { toDirection } from '#records/units';
import type { Zone } from '#records/zones';
import { bandText } from './bandText';
import { executePending } from './executePending';

const cancelPending = {
  ...cancelZoneMutation,
  // The texts are looked up inside the function, so on each call and not once when the module
  // loads. A `kind` other than 'zone' gets the signal's title.
  asks: (zone: Zone) => ({
    title: translate(
      zone.kind === 'zone' ? 'positionsCard.confirmCancelZoneTitle' : 'positionsCard.confirmCancelSignalTitle',
    ),
    pair: zone.symbol,
    side: toDirection(zone.direction),
    fields: [{ k: translate('positionsCard.colRange'), v: bandText(zone) }],
    consequences: [translate('positionsCard.confirmCancelZoneConsequence')],
    confirmLabel: translate('positionsCard.confirmCancelPending'),
    cancelLabel: translate('ui.back'),
  }),
};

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
