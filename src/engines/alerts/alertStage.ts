import type { AlertDistance } from './alertDistance';

export type AlertStage = 'watch' | 'near' | 'touch';

/** How close an alert is to going off. */
export function alertStage({ hasPrice, signedPct, inBand }: AlertDistance): AlertStage {
  if (!hasPrice || signedPct === null) return 'watch';
  if (inBand) return 'touch';
  return Math.abs(signedPct) < 1 ? 'near' : 'watch';
}
