import type { ReactNode } from 'react';
import { formatUsd } from '#core/format/usd';
import { useTranslate } from '#i18n/useTranslate';
import { type Percent, toPercent } from '#records/units';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { coinAmount } from './coinAmount';
import { LeverageSelect } from './LeverageSelect';
import { RiskPresets } from './RiskPresets';
import { riskTone } from './riskTone';

interface RiskSizeBlockProps {
  /** Coin of the quantity. */
  readonly base: string;
  readonly risk: number;
  readonly onRisk: (risk: number) => void;
  readonly leverage: number;
  readonly leverageCap: number | null;
  readonly onLeverage: (leverage: number) => void;
  /** Loss at the stop. */
  readonly riskUsd: number | null;
  readonly qty: number;
  readonly notional: number | null;
  readonly margin: number | null;
  /** Replaces the chosen risk when the quantity is typed. */
  readonly estimate?: ReactNode;
}

const percentText = (percent: Percent) => `${Number(percent).toFixed(1)}%`;

/** Risk, leverage, and the size that follows from them. */
export function RiskSizeBlock(props: RiskSizeBlockProps) {
  const { base, risk, onRisk, leverage, leverageCap, onLeverage, riskUsd, qty, notional, margin, estimate } = props;
  const t = useTranslate();
  const usd = (amount: number | null, decimals = 2) => (amount === null ? '$—' : formatUsd(amount, decimals));
  const percent = toPercent(risk);
  return (
    <div className="risk">
      <div className="risk-row">
        <span className="lab">{t('orderPanel.riskInlineLabel')}</span>
        {estimate ?? (
          <>
            <Figure className={classes('risk-pct', riskTone(percent))} text={percentText(percent)} />
            <Figure className="risk-usd" text={riskUsd === null ? '≈ —' : `≈ ${usd(riskUsd)}`} />
          </>
        )}
        <span className="leverage">
          <span className="lab">{t('orderPanel.levInlineLabel')}</span>
          <LeverageSelect leverage={leverage} cap={leverageCap} onChoose={onLeverage} />
        </span>
      </div>
      {!estimate && <RiskPresets risk={risk} onChoose={onRisk} />}
      {qty > 0 && (
        <div className="size-row">
          <span className="lab">{t('orderPanel.sizeLabel')}</span>
          <span className="n">
            <b>{coinAmount(qty, base)}</b>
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
