/*
 * Draws the preset risks as a gauge of segments and passes the picked one to `onChoose`.
 */
import { memo } from 'react';
import { RISK_PRESETS } from '#core/choices/orderChoices';
import { useTranslate } from '#i18n/useTranslate';
import { toPercent } from '#records/units';
import { Segmented } from '#ui/Segmented';
import { riskTone } from './riskTone';

/**
 * Built once on load, so each render passes the same array. Values keep the presets' own unit, to
 * be compared with `risk`, while label and tone use percent.
 */
const SEGMENTS = RISK_PRESETS.map((preset) => ({
  value: Number(preset),
  label: `${Number(toPercent(preset))}%`,
  tone: riskTone(toPercent(preset)),
}));

interface RiskPresetsProps {
  readonly risk: number;
  readonly onChoose: (risk: number) => void;
}

/** The part of the balance that a trade may lose. */
export const RiskPresets = memo(function RiskPresets({ risk, onChoose }: RiskPresetsProps) {
  const t = useTranslate();
  return (
    <Segmented
      look="gauge"
      label={t('orderPanel.riskPresetsAria')}
      segments={SEGMENTS}
      value={risk}
      onChange={onChoose}
    />
  );
});
