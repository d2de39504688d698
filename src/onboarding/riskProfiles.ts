import { type LucideIcon, Scale, Shield, Zap } from 'lucide-react';
import type { RiskOverrides } from '#records/risk';
import type { DecimalText } from '#records/units';

export type RiskProfileId = 'conservative' | 'balanced' | 'aggressive';

export interface RiskProfile {
  readonly id: RiskProfileId;
  readonly name: string;
  readonly sign: string;
  readonly Icon: LucideIcon;
  /** Risk per trade, in percent of the balance. */
  readonly risk: DecimalText;
  readonly leverage: number;
}

const BALANCED: RiskProfile = {
  id: 'balanced',
  name: 'Balanced',
  sign: '◈',
  Icon: Scale,
  risk: '1.0',
  leverage: 10,
};

export const RISK_PROFILES: readonly RiskProfile[] = [
  { id: 'conservative', name: 'Conservative', sign: '🛡', Icon: Shield, risk: '0.5', leverage: 5 },
  BALANCED,
  { id: 'aggressive', name: 'Aggressive', sign: '⚡', Icon: Zap, risk: '2.0', leverage: 20 },
];

/**
 * Profile to show as chosen: the current choice, else the saved one, else the default for new users. Undefined while
 * loading.
 */
export function profileToShow(
  chosen: RiskProfileId | null,
  stored: RiskOverrides | undefined,
): RiskProfile | undefined {
  if (chosen) return RISK_PROFILES.find(({ id }) => id === chosen);
  const isStored = ({ risk, leverage }: RiskProfile) =>
    Number(stored?.risk_pct_per_trade) === Number(risk) && stored?.default_leverage === leverage;
  return stored && (RISK_PROFILES.find(isStored) ?? BALANCED);
}
