import { numberOrNull } from '#base/numberOrNull';

const USUAL_OFFSET = 12;
const MOST_OFFSET = 500;

/** How many empty places a chart shows behind its last bar at first, by the service's setting. */
export const rightOffset = (setting?: unknown): number =>
  Math.min(Math.max(Math.trunc(numberOrNull(setting) ?? USUAL_OFFSET), 0), MOST_OFFSET);
