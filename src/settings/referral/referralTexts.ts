/*
 * Formats amounts and dates for the referral cards and tells whether an amount is positive.
 */
import { numberOrNull } from '#base/numberOrNull';
import { fixed2 } from '#core/format/decimals';
import type { IsoTime, Numeric } from '#records/units';

export const referralMoney = (amount: Numeric): string => `$${fixed2(amount)}`;

/**
 * An amount that `numberOrNull` turns into null counts as zero, so the answer is false.
 */
export const isAboveZero = (amount: Numeric): boolean => (numberOrNull(amount) ?? 0) > 0;

/** Date without the time. */
export const referralDate = (time: IsoTime | null | undefined): string => time?.slice(0, 10) || '-';
