/** After how many hours a zone that the price has not come to is given up. */
export const ZONA_EXPIRE_HOURS: readonly number[] = [8, 24, 48, 72, 168];

/** Several targets, each with a part of the position: what they win for a risk of 1. */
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

/** One target for the whole position. */
export const ZONA_FIXED_RR_PRESETS: readonly string[] = ['1:1', '1:1.5', '1:2', '1:2.5', '1:3', '1:4'];
