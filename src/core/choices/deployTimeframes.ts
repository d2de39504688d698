import type { TimeframeCode } from '#records/units';

/** Timeframes in which a zone of the feed can be traded. */
export const DEPLOY_TF_OPTIONS: readonly { readonly value: TimeframeCode; readonly label: string }[] = [
  { value: '5', label: '5m' },
  { value: '15', label: '15m' },
  { value: '60', label: '1H' },
  { value: '240', label: '4H' },
  { value: 'D', label: '1D' },
];
