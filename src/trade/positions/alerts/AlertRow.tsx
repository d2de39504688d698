/*
 * Draws an alert as a table row: pair, distance, type, rule and status. The status follows from
 * two flags worked out before rendering, and the hit flag also decides what the distance and rule
 * cells show.
 */
import { AlertDistance } from '#blocks/alerts/AlertDistance';
import { PairCell } from '#blocks/pairs/PairCell';
import { openPair } from '#blocks/screens/openPair';
import { alertRuleLine, alertTypeLabel } from '#core/format/alertTexts';
import { exchangeOf } from '#engines/alerts/exchangeOf';
import { useTranslate } from '#i18n/useTranslate';
import type { Alert } from '#records/alerts';
import { Tag } from '#ui/Tag';

interface AlertRowProps {
  readonly alert: Alert;
  /**
   * Null while no price is known for the alert's pair.
   */
  readonly price: number | null;
}

/** One of the user's alerts. Alerts are created and changed on their own screen. */
export function AlertRow({ alert, price }: AlertRowProps) {
  const t = useTranslate();
  const { type, enabled, hit_at, hit_price, fired_count } = alert;
  const pair = alert.pair ?? '';
  // A missing count is treated as zero, so the rule gets no "0×" after it.
  const fired = fired_count ?? 0;
  // Being hit applies to price alerts alone, and either the time or the price of the hit is
  // enough. Other types show how often they fired instead, for example " · 3×".
  const isHit = type === 'price' && Boolean(hit_at || hit_price);
  // An alert without the `enabled` field counts as active; it takes an explicit false to pause it.
  const isPaused = enabled === false;
  // The three status conditions exclude each other, and paused comes first: a paused alert that
  // was hit is shown as paused.
  return (
    <tr>
      <th scope="row">
        <PairCell
          pair={pair}
          detail={exchangeOf(alert).toUpperCase()}
          title={t('positionsCard.openChartTitle', { pair })}
          onOpen={() => openPair({ symbol: pair })}
        />
      </th>
      <td className="r">
        <AlertDistance alert={alert} price={price} isHit={isHit} />
      </td>
      <td className="mu">{alertTypeLabel(type)}</td>
      <td>
        {alertRuleLine(alert)}
        {!isHit && fired > 0 && <span className="mu"> · {fired}×</span>}
      </td>
      <td>
        {isPaused && <Tag>{t('positionsCard.alertStatusPaused')}</Tag>}
        {!isPaused && isHit && <Tag>{t('positionsCard.alertStatusHit')}</Tag>}
        {!isPaused && !isHit && <Tag tone="bull">{t('positionsCard.alertStatusActive')}</Tag>}
      </td>
    </tr>
  );
}
