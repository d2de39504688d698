import type { Fraction } from '#records/units';

/** Of the balance, at risk in one trade. */
export const RISK_PRESETS: readonly Fraction[] = [0.005, 0.01, 0.02, 0.05, 0.1];

/** After how many hours an order that nobody has filled, or a waiting signal, is given up. */
export const LIMIT_EXPIRE_HOURS: readonly number[] = [1, 4, 8, 12, 24, 48, 72, 168];
