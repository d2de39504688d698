import type { TimeframeCode } from '#records/units';

/** Timeframes that users can choose on a bot's chart. */
export const BOT_TIMEFRAMES: readonly { readonly value: TimeframeCode; readonly label: string }[] = [
  { value: '15', label: '15m' },
  { value: '60', label: '1H' },
  { value: '240', label: '4H' },
  { value: 'D', label: '1D' },
];
