import type { Fraction } from '#records/units';

/** Fractions of the balance that one trade may risk. */
export const RISK_PRESETS: readonly Fraction[] = [0.005, 0.01, 0.02, 0.05, 0.1];

/** Hours after which an unfilled order or a waiting signal expires. */
export const LIMIT_EXPIRE_HOURS: readonly number[] = [1, 4, 8, 12, 24, 48, 72, 168];
