/*
 * Shows a risk slider with the figures that belong to its position. The position isn't stored
 * here: a move sends setRisk through `act`, and the parent must pass the new `risk` back for the
 * slider and figures to follow. The figures are derived from `risk` and the presets on each
 * render.
 */
import { memo } from 'react';
import { gridActs } from '#engines/bots/gridActs';
import type { GridPlan } from '#engines/bots/gridPlan';
import { gridRiskAt, type RiskBand, riskBandOf } from '#engines/bots/gridRisk';
import { useTranslate } from '#i18n/useTranslate';
import { InfoBadge } from '#ui/InfoBadge';
import { Slider } from '#ui/Slider';
import type { GridAct } from './gridBuilderForm';

/**
 * The order of the entries is also the order of the labels under the slider, from left to right.
 * The names serve as React keys there, so they must differ.
 */
const BANDS: { readonly [Band in RiskBand]: { readonly name: string; readonly tone: string } } = {
  conservative: { name: 'gridBuilder.riskConservative', tone: 'up' },
  balanced: { name: 'gridBuilder.riskBalanced', tone: 'wn' },
  aggressive: { name: 'gridBuilder.riskAggressive', tone: 'dn' },
};

interface RiskLevelProps {
  /**
   * From 0 to 1; the slider moves it in steps of 0.01.
   */
  readonly risk: number;
  readonly presets: GridPlan['presets'];
  /** Whether to show the preset's drawdown limit. False if the bot takes no action at the limit. */
  readonly hasDrawdown: boolean;
  readonly act: GridAct;
}

/** Slider between the presets, for all settings in which they differ. */
export const RiskLevel = memo(function RiskLevel({ risk, presets, hasDrawdown, act }: RiskLevelProps) {
  const t = useTranslate();
  // Without presets, gridRiskAt gets an empty list.
  const { atrMult, gridsN, maxDDN } = gridRiskAt(presets ?? [], risk);
  // The band's name is also the slider's value text, so assistive technology can read a word
  // instead of a bare fraction.
  const { name, tone } = BANDS[riskBandOf(risk)];
  const label = t('gridBuilder.riskLevelLabel');
  return (
    <div className="risk-level">
      <div className="row">
        <span className="lab">{label}</span>
        <InfoBadge about={label} text={t('gridBuilder.infoRiskLevel')} />
        <span className="end n mu">
          <b className={tone}>{t(name)}</b> · {t('gridBuilder.riskFigures', { k: atrMult, n: gridsN })}
          {hasDrawdown && ` · ${t('gridBuilder.riskDrawdown', { pct: Number(maxDDN) })}`}
        </span>
      </div>
      <Slider
        label={label}
        min={0}
        max={1}
        step={0.01}
        value={risk}
        valueText={t(name)}
        onChange={(next) => act(gridActs.setRisk(next))}
      />
      <div className="ends">
        {Object.values(BANDS).map((band) => (
          <span key={band.name}>{t(band.name)}</span>
        ))}
      </div>
    </div>
  );
});
