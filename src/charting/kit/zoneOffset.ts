import { WEEK } from '#base/durations';
import { wallClock } from '#core/format/timeZone';
import type { UnixSeconds } from '#records/units';

/** Returns a function for the seconds that a zone is ahead of UTC. Browsers are slow at this, so it caches them. */
export function zoneOffset(timeZone: string | null): (time: UnixSeconds) => number {
  const work = (time: number) =>
    Math.round(wallClock(new Date(time * 1000), timeZone ?? 'UTC').getTime() / 1000 - time);
  const weeks = new Map<number, number>();
  const atBeginning = (week: number) => {
    const offset = weeks.get(week) ?? work(week * WEEK);
    weeks.set(week, offset);
    return offset;
  };
  return (time) => {
    const week = Math.floor(time / WEEK);
    const offset = atBeginning(week);
    // Clocks change in few weeks, and never twice in one week.
    return offset === atBeginning(week + 1) ? offset : work(time);
  };
}
