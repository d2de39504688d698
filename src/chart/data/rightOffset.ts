import { numberOrNull } from '#base/numberOrNull';

const USUAL_OFFSET = 12;
const MOST_OFFSET = 500;

/** Number of empty places after the last bar when a chart opens, from the service's setting. */
export const rightOffset = (setting?: unknown): number =>
  Math.min(Math.max(Math.trunc(numberOrNull(setting) ?? USUAL_OFFSET), 0), MOST_OFFSET);
