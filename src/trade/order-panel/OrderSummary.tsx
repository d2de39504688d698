/*
 * Lists the figures of an order as labels and values, without checking them or working any out.
 * The caller passes size, entry, stop and target ready for display, and only the two dollar
 * amounts are formatted here. The mode isn't passed in: it is looked up by exchange, from the
 * user's keys.
 */
import type { ReactNode } from 'react';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { keyMode } from '#core/data/keyMode';
import { formatUsd } from '#core/format/usd';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';
import { Figure } from '#ui/Figure';
import { KeyValue } from '#ui/KeyValue';

interface OrderSummaryProps {
  readonly exchange: string;
  readonly direction: Direction;
  readonly size: string;
  /**
   * May be an element as well as a text, unlike the stop and the target.
   */
  readonly entry: ReactNode;
  readonly leverage: number;
  /**
   * Null is handed on to `Figure` as a missing text, whereas a null target is replaced by a phrase
   * of its own.
   */
  readonly stop: string | null;
  /** Null for orders without a target. */
  readonly target: string | null;
  /**
   * Given without a sign, because the minus is put in front here: a risk of 25 is passed as 25,
   * not as −25. Null shows no amount and no sign.
   */
  readonly riskUsd: number | null;
  /**
   * Works like the risk, with a plus in front.
   */
  readonly rewardUsd: number | null;
}

/** Restates an order before it is sent. */
export function OrderSummary(order: OrderSummaryProps) {
  const t = useTranslate();
  // `keyMode` only reads the keys, so this renders again when they change.
  useServiceQuery(credentialsQuery());
  return (
    <dl>
      <KeyValue label={t('confirmDanger.fieldExchange')}>{order.exchange.toUpperCase()}</KeyValue>
      <KeyValue label={t('confirmDanger.fieldMode')}>{keyMode(order.exchange, 'user')}</KeyValue>
      <KeyValue label={t('orderPanel.confirmSideLabel')}>
        <span className={order.direction === 'long' ? 'up' : 'dn'}>{order.direction.toUpperCase()}</span>
      </KeyValue>
      <KeyValue label={t('orderPanel.sizeLabel')}>{order.size}</KeyValue>
      <KeyValue label={t('orderPanel.entryLabel')}>{order.entry}</KeyValue>
      <KeyValue label={t('confirmDanger.fieldLeverage')}>{order.leverage}×</KeyValue>
      <KeyValue label={t('confirmDanger.fieldStopLoss')}>
        <Figure className="dn" text={order.stop} />
      </KeyValue>
      <KeyValue label={t('orderPanel.takeProfitLabel')}>
        {order.target === null ? t('orderPanel.tpAutoRrConfig') : <Figure className="up" text={order.target} />}
      </KeyValue>
      <KeyValue strong label={t('orderPanel.confirmRiskReward')}>
        <Figure className="dn" text={order.riskUsd === null ? null : `−${formatUsd(order.riskUsd)}`} /> :{' '}
        <Figure className="up" text={order.rewardUsd === null ? null : `+${formatUsd(order.rewardUsd)}`} />
      </KeyValue>
    </dl>
  );
}
