import { DAY, HOUR, MINUTE, WEEK } from '#base/durations';
import { numberOrNull } from '#base/numberOrNull';
import { serviceNow } from '#core/http/serviceClock';
import { translate } from '#i18n/catalogue';
import type { IsoTime, UnixMs, UnixSeconds } from '#records/units';
import { localeTag } from './localeTag';
import { getTimeZone } from './timeZone';
import { MISSING } from './writeNumber';

/** Keys of the texts for a number of seconds, minutes, hours and days. */
type UnitKeys = readonly [second: string, minute: string, hour: string, day: string];

/** Text for a duration in the largest unit that it fills. */
function inUnits(seconds: number, [second, minute, hour, day]: UnitKeys): string {
  if (seconds < MINUTE) return translate(second, { n: Math.floor(seconds) });
  if (seconds < HOUR) return translate(minute, { n: Math.floor(seconds / MINUTE) });
  if (seconds < DAY) return translate(hour, { n: Math.floor(seconds / HOUR) });
  return translate(day, { n: Math.floor(seconds / DAY) });
}

/** Never below 0, since the clocks of device and service differ slightly. */
function secondsSince(time: UnixSeconds | null | undefined): number | null {
  const since = numberOrNull(time);
  return since === null ? null : Math.max(0, serviceNow() / 1000 - since);
}

/** "5 menit lalu" */
export function timeAgo(time: UnixSeconds | null | undefined): string {
  const seconds = secondsSince(time);
  if (seconds === null) return MISSING;
  return inUnits(seconds, ['dash.agoSec', 'dash.agoMin', 'dash.agoHour', 'dash.agoDay']);
}

/** "5 mnt lalu", or that the webhook was never used. */
export function webhookRelativeTime(time: IsoTime | null): string {
  const seconds = secondsSince(time ? Date.parse(time) / 1000 : null);
  if (seconds === null) return translate('webhookPanel.never');
  return inUnits(seconds, ['dash.shortAgoSec', 'dash.shortAgoMin', 'dash.agoHour', 'dash.agoDay']);
}

/** `timeAgo` with weeks: "3 minggu lalu". */
export function longAgo(time: UnixSeconds | null | undefined): string {
  const seconds = secondsSince(time);
  if (seconds === null || seconds < WEEK) return timeAgo(time);
  return translate('dash.agoWeek', { n: Math.floor(seconds / WEEK) });
}

const JUST_NOW_KEYS = ['dash.justNow', 'dash.shortAgoMin', 'dash.agoHour', 'dash.agoDay'] as const;

/** "5 mnt lalu"; empty for news without a time. */
export function newsRelativeTime(time: UnixSeconds | null | undefined): string {
  const seconds = secondsSince(time || null);
  if (seconds === null) return '';
  return inUnits(seconds, JUST_NOW_KEYS);
}

/** "5 mnt lalu" */
export function sessionLastActiveText(time: IsoTime): string {
  const seconds = secondsSince(Date.parse(time) / 1000);
  if (seconds === null) return MISSING;
  return inUnits(seconds, JUST_NOW_KEYS);
}

const SHORT_KEYS = ['notifInbox.ageNow', 'notifInbox.ageMin', 'notifInbox.ageHour', 'notifInbox.ageDay'] as const;

/** "5 mnt"; after a week the date. */
export function inboxRelativeTime(time: IsoTime): string {
  const seconds = secondsSince(Date.parse(time) / 1000);
  if (seconds === null) return MISSING;
  if (seconds < WEEK) return inUnits(seconds, SHORT_KEYS);
  const day = { day: '2-digit', month: 'short', timeZone: getTimeZone() } as const;
  return new Date(time).toLocaleDateString(localeTag(), day);
}

/** "14 Mei 2026, 14.37" */
export function formatMoment(time: IsoTime): string {
  const style = { dateStyle: 'medium', timeStyle: 'short', timeZone: getTimeZone() } as const;
  return Number.isNaN(Date.parse(time)) ? MISSING : new Date(time).toLocaleString(localeTag(), style);
}

const SHORT = { day: '2-digit', month: 'short', hour: '2-digit', minute: '2-digit' } as const;

/** "14 Mei, 14.37", or "14 Mei 2026, 14.37" with `year`. */
export const shortMoment = (time: IsoTime | UnixMs, year?: 'numeric'): string =>
  new Date(time).toLocaleString(localeTag(), { ...SHORT, year, timeZone: getTimeZone() });

/** Time until a moment: "5m", or "now" if it is less than a minute away or has passed. */
export function timeUntilShort(time: IsoTime | null | undefined): string {
  const seconds = (Date.parse(time ?? '') - serviceNow()) / 1000;
  if (Number.isNaN(seconds)) return MISSING;
  return seconds < MINUTE ? translate('dash.priceNow') : inUnits(seconds, SHORT_KEYS);
}
