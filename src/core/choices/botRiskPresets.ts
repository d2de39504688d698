import { numberOrNull } from '#base/numberOrNull';
import type { DecimalText } from '#records/units';

interface BotRiskPreset {
  readonly id: 'conservative' | 'balanced' | 'aggressive';
  /** In percent, as it is sent. */
  readonly risk: DecimalText;
}

/** Choices for what bots may risk in one trade. */
export const BOT_RISK_PRESETS: readonly BotRiskPreset[] = [
  { id: 'conservative', risk: '2' },
  { id: 'balanced', risk: '5' },
  { id: 'aggressive', risk: '10' },
];

/** The preset that matches the user's limit. */
export function riskPresetOf(risk: string | number | null | undefined): BotRiskPreset['id'] | 'custom' {
  const percent = numberOrNull(risk) ?? Number.NaN;
  return BOT_RISK_PRESETS.find((preset) => Math.abs(percent - Number(preset.risk)) <= 0.01)?.id ?? 'custom';
}
