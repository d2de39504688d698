import type { Percent } from '#records/units';

/** Colour for the part of the balance that a trade risks. */
export function riskTone(percent: Percent): 'bull' | 'warn' | 'bear' {
  if (Number(percent) <= 2) return 'bull';
  return Number(percent) <= 5 ? 'warn' : 'bear';
}
