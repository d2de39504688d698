/*
 * Lists the figures of one position as label and value pairs. Pair, quantity, entry and exits come
 * straight from `position`, while the mark price is live and the result is worked out from it on
 * each render.
 */
import { formatPrice } from '#core/format/prices';
import { useTranslate } from '#i18n/useTranslate';
import type { Position } from '#records/trading';
import { KeyValue } from '#ui/KeyValue';
import { liveResult } from './liveResult';
import { ResultText } from './ResultText';
import { targetsOf } from './targetsOf';
import { useLiveMark } from './useLiveMark';

/** Current state of a position, at the top of its dialogs. */
export function PositionSummary({ position }: { readonly position: Position }) {
  const t = useTranslate();
  // Both the mark price and the result use this one `mark`, so the two figures agree with each
  // other. They share `look` as well, and so are marked as old together.
  const { mark, look } = useLiveMark(position);
  // Any direction other than 'long' is shown as SHORT.
  const isLong = position.direction === 'long';
  return (
    <dl>
      <KeyValue label={t('positionsCard.kvPair')}>{position.pair}</KeyValue>
      <KeyValue label={t('positionsCard.kvExchange')}>{position.exchange}</KeyValue>
      <KeyValue label={t('positionsCard.kvArah')}>
        <span className={isLong ? 'up' : 'dn'}>{isLong ? 'LONG' : 'SHORT'}</span>
      </KeyValue>
      <KeyValue label={t('positionsCard.colQty')}>{position.qty}</KeyValue>
      <KeyValue label={t('positionsCard.colEntry')}>{formatPrice(position.entry_price)}</KeyValue>
      <KeyValue label={t('positionsCard.colMark')}>
        <span className={look}>{formatPrice(mark)}</span>
      </KeyValue>
      <KeyValue label={t('positionsCard.kvUpnl')}>
        <span className={look}>
          <ResultText of={liveResult(position, mark)} />
        </span>
      </KeyValue>
      <KeyValue label={<span title={t('positionsCard.kvLiqPriceTitle')}>{t('positionsCard.colLiq')}</span>}>
        <span className="dn">{formatPrice(position.liq_price)}</span>
      </KeyValue>
      <KeyValue label={t('positionsCard.kvCurrentSl')}>
        <span className="dn">{formatPrice(position.sl_price)}</span>
      </KeyValue>
      <KeyValue label={t('positionsCard.kvCurrentTp')}>
        <span className="up">{targetsOf(position).map(formatPrice).join(' / ') || '—'}</span>
      </KeyValue>
    </dl>
  );
}
