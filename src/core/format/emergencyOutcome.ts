/*
 * Words the result of an emergency stop from its counts of closed and failed positions.
 */
import { translate } from '#i18n/catalogue';
import type { EmergencyStopReport } from '#records/botControl';

/** Outcome of an emergency stop. Some positions may still be open. */
export function emergencyOutcome({ closed_count, failed_count, detail }: EmergencyStopReport): string {
  if (closed_count === 0 && failed_count === 0) return translate('dangerPanel.emergencyNoPositions');
  const closed = translate('dangerPanel.emergencyClosedCount', { count: closed_count });
  if (failed_count === 0) return closed;
  // Joined without a space, so any separator must come from the suffix text itself.
  return closed + translate('dangerPanel.emergencyFailedSuffix', { count: failed_count, detail });
}
