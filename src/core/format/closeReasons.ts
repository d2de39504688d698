/*
 * Translates the codes for closing a trade into short English labels. Several spellings of a code
 * share one label, and the lookup is case-sensitive, which is why both "MANUAL" and "Manual" are
 * listed.
 */
import { MISSING } from './writeNumber';

/** Why a trade was closed, in the terms that traders use in every language. */
export const CLOSE_REASON_SHORT_LABELS: ReadonlyMap<string, string> = new Map([
  ['TP_HIT', 'TP hit'],
  ['TP', 'TP hit'],
  ['TP_FINAL_AUTO', 'TP final (auto)'],
  ['TP_FINAL_AUTO_CLOSED', 'TP final (auto)'],
  ['SL_HIT', 'SL hit'],
  ['SL', 'SL hit'],
  ['MANUAL', 'Manual close'],
  ['Manual', 'Manual close'],
  ['MANUAL_UNVERIFIED', 'Manual (unverified)'],
  ['Manual/Unknown', 'Manual (unverified)'],
  ['ZERO_POSITION_EXCHANGE', 'Zero position (exchange)'],
  ['ZONE_INVALIDATED', 'Zone invalidated'],
  ['RCB_BLOCK', 'RCB blocked'],
  ['TRAIL_STOP', 'Trail stop'],
  ['EMERGENCY_CLOSE', 'Emergency close'],
  ['TIME_STOP', 'Time stop'],
  ['LIQUIDATION', 'Liquidation'],
  ['UNKNOWN', 'Unknown'],
]);

/**
 * A code outside the table is shown as it came. Null and an empty code give the missing mark.
 */
export const closeReasonShortLabel = (code: string | null | undefined): string =>
  code ? (CLOSE_REASON_SHORT_LABELS.get(code) ?? code) : MISSING;
