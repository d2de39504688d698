/*
 * Translates a slider position from 0 to 1 into grid settings by blending the two nearest
 * templates, and names the band that the position falls in. The blend changes direction at 0.5,
 * where it equals the balanced template, while the bands split at 0.34 and 0.66.
 */
import { roundDecimal } from '#base/roundDecimal';
import type { GridPresetSettings } from './gridPresetSettings';

export type RiskBand = 'conservative' | 'balanced' | 'aggressive';

/** Settings for a position of the risk slider. */
export interface RiskFigures {
  readonly atrMult: number;
  readonly gridsN: number;
  readonly maxDDN: number;
  readonly dailyPctN: number;
}

/** Used if the service lacks a template, or a template lacks a value. */
const USUAL: { readonly [Band in RiskBand]: RiskFigures } = {
  conservative: { atrMult: 7, gridsN: 10, maxDDN: 10, dailyPctN: 3 },
  balanced: { atrMult: 5, gridsN: 20, maxDDN: 15, dailyPctN: 5 },
  aggressive: { atrMult: 3, gridsN: 40, maxDDN: 90, dailyPctN: 8 },
};

/**
 * Both limits belong to the middle: 0.34 and 0.66 are still 'balanced'.
 */
export function riskBandOf(risk: number): RiskBand {
  if (risk < 0.34) return 'conservative';
  return risk > 0.66 ? 'aggressive' : 'balanced';
}

export const presetOfBand = (presets: readonly GridPresetSettings[], band: RiskBand) =>
  presets.find(({ id }) => id === `grid_${band}`);

/** Settings between two templates, for a slider from 0 to 1. */
export function gridRiskAt(presets: readonly GridPresetSettings[], risk: number): RiskFigures {
  const [from, to] = risk <= 0.5 ? (['conservative', 'balanced'] as const) : (['balanced', 'aggressive'] as const);
  const share = risk <= 0.5 ? risk / 0.5 : (risk - 0.5) / 0.5;
  // Falls back to USUAL for each figure separately, so a template with one null keeps its other
  // values.
  const between = (figure: keyof RiskFigures, decimals: number) => {
    const at = (band: RiskBand) => presetOfBand(presets, band)?.[figure] ?? USUAL[band][figure];
    return roundDecimal(at(from) + (at(to) - at(from)) * share, decimals);
  };
  // With the USUAL figures, risk 0.25 is halfway from conservative to balanced: atrMult 6, gridsN
  // 15, dailyPctN 4.
  return {
    atrMult: between('atrMult', 2),
    gridsN: between('gridsN', 0),
    maxDDN: between('maxDDN', 0),
    dailyPctN: between('dailyPctN', 1),
  };
}
