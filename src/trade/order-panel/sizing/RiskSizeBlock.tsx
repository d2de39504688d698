/*
 * Draws the chosen risk and leverage, and below them the size that the planned order works out
 * from them. Choices go out through `choice`, and the results come back in `order`, so nothing is
 * calculated or stored here. A given `estimate` takes the place of the risk figures and also
 * removes the presets.
 */
import type { ReactNode } from 'react';
import { coinAmount } from '#core/format/coinAmount';
import { formatUsd } from '#core/format/usd';
import type { PlannedOrder } from '#engines/orders/plannedOrder';
import { useTranslate } from '#i18n/useTranslate';
import { type Percent, toPercent } from '#records/units';
import type { RiskChoice } from '#trade/order-panel/useRiskChoice';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { LeverageSelect } from './LeverageSelect';
import { RiskPresets } from './RiskPresets';
import { riskTone } from './riskTone';

interface RiskSizeBlockProps {
  /** Coin of the quantity. */
  readonly base: string;
  /**
   * Holds the chosen risk and the two callbacks that change the risk and the leverage.
   */
  readonly choice: RiskChoice;
  readonly order: PlannedOrder;
  /** Replaces the chosen risk when the quantity is typed. */
  readonly estimate?: ReactNode;
}

/**
 * One decimal even for whole numbers: 2 becomes "2.0%".
 */
const percentText = (percent: Percent) => `${Number(percent).toFixed(1)}%`;

/** Risk, leverage, and the size that follows from them. */
export function RiskSizeBlock({ base, choice, order, estimate }: RiskSizeBlockProps) {
  // The size row depends on `roundedQty`: at 0 it is left out, together with notional and margin.
  const { leverage, leverageCap, riskUsd, roundedQty, notional, margin } = order;
  const t = useTranslate();
  // Keeps a dash in place of an unknown amount. The notional asks for no decimals from 100
  // upwards, and for two below that.
  const usd = (amount: number | null, decimals = 2) => (amount === null ? '$—' : formatUsd(amount, decimals));
  // Converted once, so that the figure and its colour come from the same percentage.
  const percent = toPercent(choice.risk);
  return (
    <div className="risk">
      <div className="risk-row">
        <span className="lab">{t('orderPanel.riskLabel')}</span>
        {estimate ?? (
          <>
            <Figure className={classes('risk-pct', riskTone(percent))} text={percentText(percent)} />
            <Figure className="risk-usd" text={riskUsd === null ? '≈ —' : `≈ ${usd(riskUsd)}`} />
          </>
        )}
        <span className="leverage">
          <span className="lab">{t('orderPanel.levInlineLabel')}</span>
          <LeverageSelect leverage={leverage} cap={leverageCap} onChoose={choice.chooseLeverage} />
        </span>
      </div>
      {!estimate && <RiskPresets risk={Number(choice.risk)} onChoose={choice.chooseRisk} />}
      {roundedQty > 0 && (
        <div className="size-row">
          <span className="lab">{t('orderPanel.sizeLabel')}</span>
          <span className="n">
            <b>{coinAmount(roundedQty, base)}</b>
            {' · '}
            <Figure text={usd(notional, notional !== null && notional >= 100 ? 0 : 2)} /> {t('orderPanel.notionalUnit')}
            {' · '}
            <Figure text={usd(margin)} /> {t('orderPanel.marginUnit')}
          </span>
        </div>
      )}
    </div>
  );
}
