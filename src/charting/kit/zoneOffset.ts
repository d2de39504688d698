import type { UnixSeconds } from '#records/units';

const DAY = 86_400;

/** Tells how many seconds a zone's clocks are ahead of UTC. Browsers take long for it, so it keeps what it found. */
export function zoneOffset(timeZone: string): (time: UnixSeconds) => number {
  const clock = new Intl.DateTimeFormat('en-US', {
    timeZone,
    hourCycle: 'h23',
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    hour: 'numeric',
    minute: 'numeric',
    second: 'numeric',
  });
  function work(time: number): number {
    const parts = new Map(clock.formatToParts(time * 1000).map(({ type, value }) => [type, Number(value)]));
    const read = (type: Intl.DateTimeFormatPartTypes) => parts.get(type) ?? 0;
    const local = Date.UTC(read('year'), read('month') - 1, read('day'), read('hour'), read('minute'), read('second'));
    return Math.round(local / 1000 - time);
  }
  const days = new Map<number, number>();
  const atMidnight = (day: number) => {
    const offset = days.get(day) ?? work(day * DAY);
    days.set(day, offset);
    return offset;
  };
  return (time) => {
    const day = Math.floor(time / DAY);
    const offset = atMidnight(day);
    // Clocks change within a few days of the year.
    return offset === atMidnight(day + 1) ? offset : work(time);
  };
}
