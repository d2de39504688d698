/*
 * Draws one waiting zone as a table row for PendingList. PendingPair forms the row head and
 * PendingCells positions the buttons for the screen width, while BandPrice and BandStatus keep the
 * live cells current. Watch and cancel pass the zone to the shared actions, and edit calls back to
 * the list, which owns the dialog.
 */
import { formatPrice } from '#core/format/prices';
import { dashTfLabel } from '#core/format/timeframeLabels';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { BandPrice, BandStatus } from './BandStanding';
import { expiryText } from './expiryText';
import { PendingCells } from './PendingCells';
import type { PendingRowProps } from './PendingList';
import { PendingPair } from './PendingPair';

/**
 * The cells inside PendingCells line up with the heads in ZonesTab by position only, so a column
 * has to be added or moved in both.
 */
export function ZoneRow({ zone, actions, onEdit }: PendingRowProps) {
  const t = useTranslate();
  const { symbol, direction, tf, zone_low, zone_high } = zone;
  // Used twice: in the range cell and as the price that PendingPair shows below the pair on
  // phones. With edges 4.7 and 4.9 it reads like "4.7000 – 4.9000".
  const band = `${formatPrice(zone_low)} – ${formatPrice(zone_high)}`;
  return (
    <tr>
      <PendingPair
        zone={zone}
        price={band}
        sideWord={t(direction === 'BUY' ? 'positionsCard.sideDemand' : 'positionsCard.sideSupply')}
      />
      <PendingCells
        actions={
          <td className="actions">
            <Button
              look="quiet"
              size="sm"
              about={symbol}
              title={t('positionsCard.watchZoneBtnTitle')}
              busy={actions.isWatching}
              onClick={() => actions.watch(zone)}
            >
              {t('positionsCard.watchZoneBtn')}
            </Button>
            <Button look="quiet" size="sm" about={symbol} title={t('positionsCard.editZoneBtnTitle')} onClick={onEdit}>
              {t('ui.edit')}
            </Button>
            <Button
              look="quietDanger"
              size="sm"
              about={symbol}
              busy={actions.isCancelling}
              onClick={() => actions.cancel(zone)}
            >
              {t('positionsCard.cancelPendingBtn')}
            </Button>
          </td>
        }
      >
        <td className="r">{band}</td>
        <td>{dashTfLabel(tf) || '—'}</td>
        <td className="r">
          <BandPrice zone={zone} />
        </td>
        <td>
          <BandStatus zone={zone} />
        </td>
        <td className="r">{expiryText(zone, t('positionsCard.expired'))}</td>
      </PendingCells>
    </tr>
  );
}
