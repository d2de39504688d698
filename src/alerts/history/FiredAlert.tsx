/*
 * Renders one event of the alert history as a table row, in one of two forms. The name and the
 * other cells are built first and shared by both forms; the `alert_id` then decides between a
 * plain row and an expandable one. The row keeps no state: its parent says whether it is open and
 * hears of toggles.
 */
import { Ago } from '#blocks/clock/Ago';
import { PairCell } from '#blocks/pairs/PairCell';
import { openPair } from '#blocks/screens/openPair';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { longAgo } from '#core/format/ages';
import { formatAlertNumber } from '#core/format/alertTexts';
import { MISSING } from '#core/format/writeNumber';
import { useTranslate } from '#i18n/useTranslate';
import type { AlertEvent } from '#records/alerts';
import { ExpandableRow } from '#ui/ExpandableRow';
import { Progression } from './Progression';

interface FiredAlertProps {
  readonly event: AlertEvent;
  readonly isOpen: boolean;
  readonly onToggle: (isOpen: boolean) => void;
  readonly onNav: NavigateTab;
}

/** One trigger of an alert or a watched zone. That of an alert opens into the price's course before. */
export function FiredAlert({ event, isOpen, onToggle, onNav }: FiredAlertProps) {
  const t = useTranslate();
  const { alert_id, pair, side, message, proximity_pct, price, fired_at } = event;
  const ago = <Ago since={Date.parse(fired_at) / 1000} write={longAgo} />;
  // A side other than `none` and `long` gets the down arrow.
  const name = (
    <span className="row">
      {pair ? (
        <PairCell
          pair={pair}
          title={t('alerts.openChartTitle', { pair })}
          onOpen={() => openPair({ symbol: pair }, onNav)}
        />
      ) : (
        MISSING
      )}
      {side !== 'none' && (
        <span className={side === 'long' ? 'up' : 'dn'}>
          <i className={side === 'long' ? 'gl' : 'gl v'}>{side === 'long' ? '▲' : '▼'}</i>
        </span>
      )}
    </span>
  );
  // Same order as the headers in `FiredAlerts`, after the name. React needs the keys because it
  // gets the cells as an array. A `proximity_pct` of 0 still counts as a band.
  const cells = [
    <td key="message" className="message">
      {message}
    </td>,
    <td key="band" className="r band">
      {proximity_pct == null ? MISSING : `${formatAlertNumber(proximity_pct)}%`}
    </td>,
    <td key="price" className="r">
      {formatAlertNumber(price)}
    </td>,
    <td key="time" className="r mu">
      {ago}
    </td>,
  ];
  // A missing id makes the optional call undefined, so such events get the plain row too. Past
  // this point `alert_id` is a string, as `Progression` requires.
  if (!alert_id?.startsWith('alrt_')) {
    return (
      <tr>
        <th scope="row" className="arrowless">
          {name}
        </th>
        {cells}
      </tr>
    );
  }
  return (
    <ExpandableRow
      head={
        <span className="vh">
          {t('alerts.viewProgressionTitle')}: {pair}, {message}, {ago}
        </span>
      }
      beside={name}
      isOpen={isOpen}
      onToggle={onToggle}
      detail={<Progression alertId={alert_id} />}
    >
      {cells}
    </ExpandableRow>
  );
}
