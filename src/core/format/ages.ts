import { numberOrNull } from '#base/numberOrNull';
import { serviceNow } from '#core/http/serviceClock';
import { translate } from '#i18n/catalogue';
import type { IsoTime, UnixSeconds } from '#records/units';
import { MISSING } from './writeNumber';

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

interface Age {
  readonly unit: 'second' | 'minute' | 'hour' | 'day';
  /** Whole units. */
  readonly n: number;
}

/** Counts a stretch of time in the largest unit that it fills. */
function inUnits(seconds: number): Age {
  if (seconds < MINUTE) return { unit: 'second', n: Math.floor(seconds) };
  if (seconds < HOUR) return { unit: 'minute', n: Math.floor(seconds / MINUTE) };
  if (seconds < DAY) return { unit: 'hour', n: Math.floor(seconds / HOUR) };
  return { unit: 'day', n: Math.floor(seconds / DAY) };
}

/** Not below 0: the clocks of device and service are never quite the same. */
function secondsSince(time: UnixSeconds | null | undefined): number | null {
  const since = numberOrNull(time);
  return since === null ? null : Math.max(0, serviceNow() / 1000 - since);
}

const AGO_KEYS = { second: 'dash.agoSec', minute: 'dash.agoMin', hour: 'dash.agoHour', day: 'dash.agoDay' };

/** "5 menit lalu" */
export function timeAgo(time: UnixSeconds | null | undefined): string {
  const seconds = secondsSince(time);
  if (seconds === null) return MISSING;
  const { unit, n } = inUnits(seconds);
  return translate(AGO_KEYS[unit], { n });
}

const NEWS_KEYS = {
  second: 'markets.relJustNow',
  minute: 'markets.relMinAgo',
  hour: 'markets.relHourAgo',
  day: 'markets.relDayAgo',
};

/** "5m lalu"; empty for news without a time. */
export function newsRelativeTime(time: UnixSeconds | null | undefined): string {
  const seconds = secondsSince(time || null);
  if (seconds === null) return '';
  const { unit, n } = inUnits(seconds);
  return translate(NEWS_KEYS[unit], { n });
}

/** "5m" */
export function timeUntilShort(time: IsoTime | null | undefined): string {
  const seconds = (Date.parse(time ?? '') - serviceNow()) / 1000;
  if (Number.isNaN(seconds)) return MISSING;
  if (seconds <= 0) return 'now';
  const { unit, n } = inUnits(seconds);
  return `${n}${unit.charAt(0)}`;
}
