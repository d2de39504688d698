/*
 * Draws a clock face whose hand goes round once in 24 hours, with noon at the top and midnight at
 * the bottom. The tick paths are computed once, when the module loads. Each minute a new time
 * renders the hand, the digits and the highlighted session, all from the same value.
 */
import { useEffect, useState } from 'react';
import { MINUTE_MS } from '#base/durations';
import './sessionDial.css';

/** Trading hours of the three market centres, in UTC. */
const SESSIONS = [
  { name: 'Tokyo', from: 0, to: 8 },
  { name: 'London', from: 8, to: 16 },
  { name: 'New York', from: 16, to: 24 },
];

/**
 * Angle in radians, clockwise from noon: 12 gives 0, 18 gives a quarter turn, 0 gives minus half a
 * turn.
 */
const turn = (hour: number) => ((hour - 12) / 24) * 2 * Math.PI;

/** Position of an hour on a circle with noon at the top. */
function point(hour: number, radius: number): readonly [x: string, y: string] {
  // In SVG, y grows downwards, so the minus puts noon at the top: hour 12 at radius 300 is 0.0,
  // -300.0.
  return [(radius * Math.sin(turn(hour))).toFixed(1), (-radius * Math.cos(turn(hour))).toFixed(1)];
}

/**
 * One path with all the marks, drawn inwards from radius 300. The point arrays turn into text with
 * a comma: for hour 12 and length 18 the mark is M0.0,-300.0L0.0,-282.0.
 */
function ticks(perHour: number, length: number): string {
  const hours = Array.from({ length: 24 * perHour }, (_, index) => index / perHour);
  return hours.map((hour) => `M${point(hour, 300)}L${point(hour, 300 - length)}`).join('');
}

const FIVE_MINUTES = ticks(12, 4);
const QUARTERS = ticks(4, 9);
const HOURS = ticks(1, 18);
const NUMBERS = [0, 3, 6, 9, 12, 15, 18, 21];
/**
 * Cut from both ends of each arc. It is 1.2 degrees, so neighbouring sessions are 2.4 degrees
 * apart.
 */
const GAP_HOURS = 0.08;

function Label({
  at: [x, y],
  className,
  children,
}: {
  at: readonly [string, string];
  className: string;
  children: string;
}) {
  return (
    <text x={x} y={y} className={className}>
      {children}
    </text>
  );
}

/** The time of day in UTC, updated every minute. */
function useUtcTime() {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    // Waits for the next full minute, not for a whole one: at 20 seconds past, 40 seconds remain.
    // The new value of now runs the effect again, which sets the next timer.
    const timer = setTimeout(() => setNow(Date.now()), MINUTE_MS - (now % MINUTE_MS));
    return () => clearTimeout(timer);
  }, [now]);
  const time = new Date(now);
  return { hours: time.getUTCHours(), minutes: time.getUTCMinutes(), text: time.toISOString().slice(11, 16) };
}

/** A 24-hour clock with the sessions of the market. Decorative: screen readers skip it. */
export function SessionDial() {
  const { hours, minutes, text } = useUtcTime();
  // Hours with a fraction: 13:30 is 13.5, which turns the hand by 22.5 degrees. A session includes
  // its first hour but not its end, so at 8 only London is on.
  const now = hours + minutes / 60;
  return (
    <svg className="dial" viewBox="-320 -320 640 640" aria-hidden="true">
      <path className="five" d={FIVE_MINUTES} />
      <path className="quarter" d={QUARTERS} />
      <path className="hour" d={HOURS} />
      {NUMBERS.map((hour) => (
        <Label key={hour} at={point(hour, 258)} className="number">
          {String(hour).padStart(2, '0')}
        </Label>
      ))}
      {SESSIONS.map(({ name, from, to }) => (
        <g key={name} className={now >= from && now < to ? 'session on' : 'session'}>
          <path d={`M${point(from + GAP_HOURS, 218)}A218 218 0 0 1 ${point(to - GAP_HOURS, 218)}`} />
          <Label at={point((from + to) / 2, 174)} className="name">
            {name}
          </Label>
        </g>
      ))}
      <g transform={`rotate(${(now - 12) * 15})`}>
        <path className="needle" d="M0-304V-218" />
        <path className="tip" d="M-6-317H6L0-303Z" />
      </g>
      <text className="clock" y="-8">
        {text}
      </text>
      <text className="utc" y="40">
        UTC
      </text>
    </svg>
  );
}
