/*
 * Fixed choices for the select fields of the alert dialogs.
 */
import { EXCHANGES } from '#records/exchanges';
import type { DetectorId } from '#records/zones';

/**
 * Only exchanges marked `hasAlerts` are offered, with their id as label.
 */
export const ALERT_EXCHANGES = [...EXCHANGES]
  .filter(([, { hasAlerts }]) => hasAlerts)
  .map(([id]) => ({ value: id, label: id }));

/**
 * `editOf` falls back to '60' for a timeframe that isn't listed here.
 */
export const ALERT_TIMEFRAMES = [
  { value: '5', label: '5m' },
  { value: '15', label: '15m' },
  { value: '60', label: '1h' },
  { value: '240', label: '4h' },
  { value: 'D', label: '1D' },
] as const;

export const DETECTORS: readonly { readonly value: DetectorId; readonly label: string }[] = [
  { value: 'sd_zone', label: 'Supply/Demand' },
  { value: 'sr_classic', label: 'Support/Resistance' },
];
