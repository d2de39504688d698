/*
 * Offers one delete action for both kinds of feed row. The row's kind selects the wording, the
 * field that identifies it in the dialog, and the mutation that runs. Nothing is sent until the
 * confirmation resolves to a true value, and both mutations feed a single pending flag.
 */
import { useConfirmDanger } from '#blocks/confirm-danger/useConfirmDanger';
import { deleteAlertMutation } from '#core/data/alerts';
import { deleteZoneWatchMutation } from '#core/data/zoneWatches';
import { alertTypeKey } from '#core/format/dashboardAlerts';
import { formatPriceTrimmed } from '#core/format/prices';
import { MISSING } from '#core/format/writeNumber';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { translate } from '#i18n/catalogue';
import { type FeedRow, isWatch } from './feedRows';

/**
 * A watch is identified by its two bounds and an alert by its target price. Alerts without a
 * target show a fallback text.
 */
function fieldOf(row: FeedRow) {
  if (isWatch(row)) {
    const { zone_low, zone_high } = row.watch;
    return {
      k: translate('dash.delFieldZone'),
      v: `${formatPriceTrimmed(zone_low)} - ${formatPriceTrimmed(zone_high)}`,
    };
  }
  return { k: translate('dash.delFieldTarget'), v: String(row.alert.target_price ?? translate('dash.delFieldNone')) };
}

/** Deletes an alert or a watch once the user has confirmed it. */
export function useDeleteWatched() {
  const confirm = useConfirmDanger();
  const alerts = useServiceMutation(deleteAlertMutation);
  const watches = useServiceMutation(deleteZoneWatchMutation);

  async function remove(row: FeedRow): Promise<void> {
    // This word becomes part of the translation keys below, so changing it means renaming the keys
    // dash.delZoneWatchTitle, dash.delAlertTitle and their Conseq counterparts.
    const kind = isWatch(row) ? 'ZoneWatch' : 'Alert';
    const isConfirmed = await confirm({
      title: translate(`dash.del${kind}Title`),
      pair: row.pair,
      sub: translate(alertTypeKey(row.type)),
      fields: [{ k: translate('dash.delFieldExchange'), v: row.exchange ?? MISSING }, fieldOf(row)],
      consequences: [translate(`dash.del${kind}Conseq`), translate('dash.delConseqNoNotif')],
      confirmLabel: translate('ui.delete'),
    });
    // The id alone doesn't tell which kind of record it belongs to, so the mutation must be chosen
    // from the row.
    if (isConfirmed) (isWatch(row) ? watches : alerts).run(row.id);
  }
  return { remove, isDeleting: alerts.pending || watches.pending };
}
