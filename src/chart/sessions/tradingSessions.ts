/*
 * Divides the UTC day into three sessions and finds the one a time belongs to.
 */
import type { SessionName } from '#chart/settings/chartSettings';
import type { UnixSeconds } from '#records/units';

export interface Session {
  readonly name: SessionName;
  /** Hours in UTC; `to` is not included. */
  readonly from: number;
  readonly to: number;
  readonly color: string;
}

export const SESSIONS: readonly Session[] = [
  { name: 'Tokyo', from: 0, to: 8, color: '#3AA7C9' },
  { name: 'London', from: 8, to: 16, color: '#1B5EC9' },
  { name: 'NewYork', from: 16, to: 24, color: '#5A54C8' },
];

/**
 * 97,200 seconds are 27 hours, which gives 3.
 */
export const utcHour = (time: UnixSeconds): number => Math.floor(time / 3600) % 24;

/**
 * The full list covers all 24 hours without overlap. With a filtered list the result is undefined
 * in the hours of the sessions left out.
 */
export function sessionAt(time: UnixSeconds, sessions = SESSIONS): Session | undefined {
  const hour = utcHour(time);
  return sessions.find(({ from, to }) => from <= hour && hour < to);
}
