/** Hours after which a zone that the price has not reached expires. */
export const ZONA_EXPIRE_HOURS: readonly number[] = [8, 24, 48, 72, 168];

/** Several targets, each for a part of the position: the ratio of risk to reward for each. */
export const ZONA_SPLIT_RR_PRESETS: readonly string[] = [
  '1:2+1:3',
  '1:2+1:4',
  '1:3+1:4',
  '1:3+1:5',
  '1:2+1:3+1:4',
  '1:2+1:3+1:5',
  '1:2+1:4+1:6',
  '1:3+1:4+1:5',
];

/** One target for the whole position: the ratio of risk to reward. */
export const ZONA_FIXED_RR_PRESETS: readonly string[] = ['1:1', '1:1.5', '1:2', '1:2.5', '1:3', '1:4'];
