/*
 * Shows the planned reward, the size and the liquidation of a signal, without planning anything
 * itself. The reward comes from the signal, the rest from the order. The liquidation rows, with
 * the leverage cap among them, need both a draft and an estimated price in its preview.
 */
import type { PlannedOrder } from '#engines/orders/plannedOrder';
import type { PlannedSignal } from '#engines/orders/plannedSignal';
import { useTranslate } from '#i18n/useTranslate';
import { LiquidationRow } from '#trade/order-panel/sizing/LiquidationRow';
import { RiskSizeBlock } from '#trade/order-panel/sizing/RiskSizeBlock';
import type { RiskChoice } from '#trade/order-panel/useRiskChoice';
import { Figure } from '#ui/Figure';
import { InfoBadge } from '#ui/InfoBadge';
import { KeyValue } from '#ui/KeyValue';

/**
 * `order` and `signal` should come from the same render, as in SignalMode, or reward and size
 * would describe different trades.
 */
interface SignalRrBlockProps {
  readonly base: string;
  readonly choice: RiskChoice;
  readonly order: PlannedOrder;
  readonly signal: PlannedSignal;
}

/** Reward for the risk, size, and a warning if the signal would be liquidated before its stop. */
export function SignalRrBlock({ base, choice, order, signal: { leastReward } }: SignalRrBlockProps) {
  const t = useTranslate();
  const { draft, preview, leverageCap } = order;
  // The reward is compared before it is rounded: 0.96 reads "1 : 1.0" and is still marked, while
  // exactly 1 is not. Null leaves the figure without text and unmarked.
  return (
    <>
      <dl className="signal-facts">
        <KeyValue
          label={
            <>
              {t('orderPanel.minRrLabel')}
              <InfoBadge text={t('orderPanel.minRrInfo')} label={t('orderPanel.minRrInfoAria')} />
            </>
          }
        >
          <Figure
            className={leastReward !== null && leastReward < 1 ? 'wn' : undefined}
            text={leastReward === null ? null : `1 : ${leastReward.toFixed(1)}`}
          />
        </KeyValue>
      </dl>
      <RiskSizeBlock base={base} choice={choice} order={order} />
      {draft && preview?.estimated_liq_price && (
        <dl className="signal-facts">
          <LiquidationRow preview={preview} />
          {order.isStopBehindLiquidation && (
            <KeyValue label={<span className="dn">{t('orderPanel.slBehindLiqLabel')}</span>}>
              <span className="dn">{t('orderPanel.slBehindLiqDetail')}</span>
            </KeyValue>
          )}
          <KeyValue label={t('orderPanel.levAutoLabel')}>
            {t('orderPanel.levSafeCapDetail', { lev: String(leverageCap) })}
          </KeyValue>
        </dl>
      )}
    </>
  );
}
