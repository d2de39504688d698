import type { TimeframeCode } from '#records/units';

/** The timeframes that a zone of the feed can be traded in. */
export const DEPLOY_TF_OPTIONS: readonly { readonly value: TimeframeCode; readonly label: string }[] = [
  { value: '5', label: '5m' },
  { value: '15', label: '15m' },
  { value: '60', label: '1H' },
  { value: '240', label: '4H' },
  { value: 'D', label: '1D' },
];

/** The reward for a risk of 1, as it is typed; null unless it is from 1 to 10. */
export function parseRrValue(text: string | null | undefined): number | null {
  const reward = Number.parseFloat(text ?? '');
  return reward >= 1 && reward <= 10 ? reward : null;
}
