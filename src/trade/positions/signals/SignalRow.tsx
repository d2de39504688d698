/*
 * Draws one waiting signal as a table row for PendingList, which passes in the record, the shared
 * actions and the callback that opens the edit dialog. PendingPair forms the row head, and
 * PendingCells places the buttons before or after the other cells, depending on the screen width.
 * The planned figures come straight from the record, while BandPrice and BandStatus follow the
 * live price. Nothing is stored here: the buttons hand the signal on to actions or call onEdit.
 */
import { formatPrice } from '#core/format/prices';
import { dashTfLabel } from '#core/format/timeframeLabels';
import { useTranslate } from '#i18n/useTranslate';
import { BandPrice, BandStatus } from '#trade/positions/zones/BandStanding';
import { expiryText, isExpired } from '#trade/positions/zones/expiryText';
import { PendingCells } from '#trade/positions/zones/PendingCells';
import type { PendingRowProps } from '#trade/positions/zones/PendingList';
import { PendingPair } from '#trade/positions/zones/PendingPair';
import { targetsText } from '#trade/positions/zones/targetsText';
import { Button } from '#ui/Button';
import './signalRow.css';

/**
 * Translation keys by band mode. A mode that is absent here goes to t unchanged, and a signal
 * without a mode shows just its two band prices.
 */
const BANDS: ReadonlyMap<string, string> = new Map([
  ['limit_zone', 'orderPanel.bandLimitValue'],
  ['symmetric', 'orderPanel.bandSymmetricValue'],
]);

/**
 * The cells inside PendingCells must stay in the order of the heads in SignalsTab, since the two
 * are matched only by position.
 */
export function SignalRow({ zone: signal, actions, onEdit }: PendingRowProps) {
  const t = useTranslate();
  const { symbol, tf, entry, sl, zone_low, zone_high, band_mode, leverage } = signal;
  // Remaining hours of 0, below 0 or null count as expired. Execute is then disabled, while Edit
  // and Cancel stay usable.
  const isOver = isExpired(signal);
  return (
    <tr>
      <PendingPair zone={signal} price={`${t('positionsCard.colEntry')} ${formatPrice(entry)}`} />
      <PendingCells
        actions={
          <td className="actions">
            <Button look="quiet" size="sm" about={symbol} title={t('positionsCard.editZoneBtnTitle')} onClick={onEdit}>
              {t('ui.edit')}
            </Button>
            <Button
              look="quiet"
              size="sm"
              about={symbol}
              title={t(isOver ? 'positionsCard.executeExpiredTitle' : 'positionsCard.executeNowTitle')}
              busy={actions.isExecuting}
              disabled={isOver}
              onClick={() => actions.execute(signal)}
            >
              {t('positionsCard.executeBtn')}
            </Button>
            <Button
              look="quietDanger"
              size="sm"
              about={symbol}
              busy={actions.isCancelling}
              onClick={() => actions.cancel(signal)}
            >
              {t('positionsCard.cancelPendingBtn')}
            </Button>
          </td>
        }
      >
        <td className="r signal-cell">
          <span>{formatPrice(entry)}</span>
          <span className="vh"> · </span>
          <span className="mu">
            {formatPrice(zone_low)}–{formatPrice(zone_high)}
            {band_mode && ` · ${t(BANDS.get(band_mode) ?? band_mode)}`}
          </span>
        </td>
        <td className="r signal-cell">
          <span>SL {formatPrice(sl)}</span>
          <span className="vh"> · </span>
          <span className="mu">
            TP {targetsText(signal)}
            {leverage ? ` · ${leverage}×` : ''}
          </span>
        </td>
        <td>{dashTfLabel(tf) || '—'}</td>
        <td className="r">
          <BandPrice zone={signal} />
        </td>
        <td>
          <BandStatus zone={signal} />
        </td>
        <td className="r">{expiryText(signal, t('positionsCard.expired'))}</td>
      </PendingCells>
    </tr>
  );
}
