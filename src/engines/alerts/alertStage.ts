import type { Percent } from '#records/units';

export type AlertStage = 'watch' | 'near' | 'touch';

interface PriceAndAlert {
  readonly hasPrice: boolean;
  /** How far the price has to go, with its direction. */
  readonly signedPct: Percent | null;
  /** The price is inside the alert's band. */
  readonly inBand: boolean;
}

/** How close an alert is to going off. */
export function alertStage({ hasPrice, signedPct, inBand }: PriceAndAlert): AlertStage {
  if (!hasPrice || signedPct === null) return 'watch';
  if (inBand) return 'touch';
  return Math.abs(signedPct) < 1 ? 'near' : 'watch';
}
