import { HOUR_MS } from '#base/durations';
import { ordersQuery, rejectedLimitsQuery } from '#core/data/trading/orders';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { localeTag } from '#core/format/localeTag';
import { serviceNow } from '#core/http/serviceClock';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { Order } from '#records/trading';
import type { IsoTime } from '#records/units';
import { RefusalNotice } from './RefusalNotice';

const SHOWN_FOR_MS = 48 * HOUR_MS;
const MOST_SHOWN = 5;

const isRecentlyRefused = ({ rejected, created_at }: Order) =>
  rejected === true && serviceNow() - Date.parse(created_at) <= SHOWN_FOR_MS;

/** In the device's time zone, like the exchange's own page, with which users may compare it. */
const momentText = (time: IsoTime) =>
  new Date(time).toLocaleString(localeTag(), { day: '2-digit', month: 'short', hour: '2-digit', minute: '2-digit' });

/** Orders that the exchange refused in the last two days. */
export function RejectedOrdersStrip() {
  const t = useTranslate();
  const { data } = useServiceQuery(ordersQuery('cancelled'));
  // Given-up limits have notices of their own, which stay away once they are dismissed.
  const givenUp = useServiceQuery(rejectedLimitsQuery()).data?.data ?? [];
  const refused = (data?.data ?? [])
    .filter((order) => isRecentlyRefused(order) && !givenUp.some(({ id }) => id === order.id))
    .slice(0, MOST_SHOWN);
  return refused.map(({ id, type, pair, direction, exchange, created_at, reject_sebab, reject_kutipan }) => (
    <RefusalNotice
      key={id}
      title={t('positionsCard.ditolakTitle', {
        tipe: t(type === 'limit' ? 'positionsCard.ditolakTipeLimit' : 'positionsCard.ditolakTipeMarket'),
        pair,
        arah: direction === 'long' ? 'Long' : 'Short',
        ex: exchangeDisplayName(exchange),
      })}
      exchange={exchange}
      reason={reject_sebab}
      quote={reject_kutipan}
    >
      <small className="mu">{momentText(created_at)}</small>
    </RefusalNotice>
  ));
}
