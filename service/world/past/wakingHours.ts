import { DAY, HOUR } from '#base/durations';
import { toMs, toSeconds, type UnixMs, type UnixSeconds } from '#records/units';
import type { Random } from '#service/prices/random';

/** The ready-made users live in Jakarta. */
const OFFSET = 7 * HOUR;
const [WAKES, SLEEPS] = [7.5 * HOUR, 23.5 * HOUR];
const MOST_PICKS = 12;

const isAwake = (time: UnixSeconds): boolean => {
  const clock = (time + OFFSET) % DAY;
  return clock >= WAKES && clock < SLEEPS;
};

/** A random moment within a span, most likely one at which people are awake. */
export function momentBetween(from: UnixSeconds, to: UnixSeconds, random: Random): UnixSeconds {
  let moment = from;
  for (let i = 0; i < MOST_PICKS; i++) {
    moment = Math.floor(from + (to - from) * random());
    if (isAwake(moment)) break;
  }
  return moment;
}

/** Time at which the ready-made users read a notice: in the morning two days after it came. */
export function morningAfter(created: UnixMs): UnixMs {
  const day = toSeconds(created) + OFFSET + DAY;
  return toMs(day - (day % DAY) + DAY + WAKES - OFFSET);
}
