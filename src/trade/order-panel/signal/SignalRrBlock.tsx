import { numberOrNull } from '#base/numberOrNull';
import { isStopBehindLiquidation } from '#engines/orders/isStopBehindLiquidation';
import type { PlannedSignal } from '#engines/orders/plannedSignal';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';
import { EntrySizeBlock } from '#trade/order-panel/sizing/EntrySizeBlock';
import { LiquidationRow } from '#trade/order-panel/sizing/LiquidationRow';
import type { EntrySizing } from '#trade/order-panel/sizing/useSizedEntry';
import type { TradeDesk } from '#trade/order-panel/trade/useTradeDesk';
import { Figure } from '#ui/Figure';
import { InfoBadge } from '#ui/InfoBadge';
import { KeyValue } from '#ui/KeyValue';

interface SignalRrBlockProps {
  readonly base: string;
  readonly direction: Direction;
  readonly risk: TradeDesk['risk'];
  readonly sizing: EntrySizing;
  readonly signal: PlannedSignal;
}

/** Reward for the risk, size, and a warning if the signal would be liquidated before its stop. */
export function SignalRrBlock({ base, direction, risk, sizing, signal }: SignalRrBlockProps) {
  const t = useTranslate();
  const { leastReward } = signal;
  const { preview } = sizing;
  const liquidation = numberOrNull(preview?.estimated_liq_price);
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
      <EntrySizeBlock base={base} risk={risk} sizing={sizing} />
      {liquidation !== null && (
        <dl className="signal-facts">
          <LiquidationRow preview={preview} />
          {isStopBehindLiquidation(direction, signal, preview) && (
            <KeyValue label={<span className="dn">{t('orderPanel.sigSlBeyondLiqLabel')}</span>}>
              <span className="dn">{t('orderPanel.sigSlBeyondLiqValue')}</span>
            </KeyValue>
          )}
          <KeyValue label={t('orderPanel.levAutoLabel')}>
            {t('orderPanel.levSafeCapDetail', { lev: String(sizing.leverageCap) })}
          </KeyValue>
        </dl>
      )}
    </>
  );
}
