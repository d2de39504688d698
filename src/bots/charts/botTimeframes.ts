import type { TimeframeCode } from '#records/units';

/** Those that a bot's chart can have. */
export const BOT_TIMEFRAMES: readonly { readonly value: TimeframeCode; readonly label: string }[] = [
  { value: '15', label: '15m' },
  { value: '60', label: '1H' },
  { value: '240', label: '4H' },
  { value: 'D', label: '1D' },
];
