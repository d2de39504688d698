import type { ClockText } from '#records/units';

const DAY_MINUTES = 24 * 60;
const CENTRE = 60;
const RADIUS = 44;

function minutesOf(time: ClockText): number | null {
  const [, hours, minutes] = /^(\d{1,2}):(\d{2})$/.exec(time) ?? [];
  return hours === undefined ? null : Number(hours) * 60 + Number(minutes);
}

/** Position of a time on a 24-hour dial with midnight at the top. */
export function dialPoint(minutes: number, radius = RADIUS): readonly [x: number, y: number] {
  const angle = (minutes / DAY_MINUTES) * 2 * Math.PI - Math.PI / 2;
  const round = (value: number) => Math.round(value * 1000) / 1000;
  return [round(CENTRE + radius * Math.cos(angle)), round(CENTRE + radius * Math.sin(angle))];
}

/** SVG path from one time to the other, clockwise. Null if there is nothing to draw. */
export function quietArc(from: ClockText, to: ClockText): string | null {
  const [start, end] = [minutesOf(from), minutesOf(to)];
  if (start === null || end === null || start === end) return null;
  const isLong = (end - start + DAY_MINUTES) % DAY_MINUTES > DAY_MINUTES / 2;
  return `M${dialPoint(start).join(' ')}A${RADIUS} ${RADIUS} 0 ${isLong ? 1 : 0} 1 ${dialPoint(end).join(' ')}`;
}
