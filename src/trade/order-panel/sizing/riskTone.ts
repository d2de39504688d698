import type { Percent } from '#records/units';

/** How hot it is to risk so much of the balance in one trade. */
export function riskTone(percent: Percent): 'bull' | 'warn' | 'bear' {
  if (Number(percent) <= 2) return 'bull';
  return Number(percent) <= 5 ? 'warn' : 'bear';
}
