import { numberOrNull } from '#base/numberOrNull';
import { serviceNow } from '#core/http/serviceClock';
import { translate } from '#i18n/catalogue';
import type { IsoTime, UnixSeconds } from '#records/units';
import { localeTag } from './localeTag';
import { getTimeZone } from './timeZone';
import { MISSING } from './writeNumber';

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

interface Age {
  readonly unit: 'second' | 'minute' | 'hour' | 'day';
  readonly n: number;
}

/** Converts seconds to the largest unit that they fill. */
function inUnits(seconds: number): Age {
  if (seconds < MINUTE) return { unit: 'second', n: Math.floor(seconds) };
  if (seconds < HOUR) return { unit: 'minute', n: Math.floor(seconds / MINUTE) };
  if (seconds < DAY) return { unit: 'hour', n: Math.floor(seconds / HOUR) };
  return { unit: 'day', n: Math.floor(seconds / DAY) };
}

/** Never below 0, since the clocks of device and service differ slightly. */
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

const WEBHOOK_KEYS = {
  second: 'webhookPanel.secAgo',
  minute: 'webhookPanel.minAgo',
  hour: 'webhookPanel.hourAgo',
  day: 'webhookPanel.dayAgo',
};

/** "5 mnt lalu", or that the webhook was never used. */
export function webhookRelativeTime(time: IsoTime | null): string {
  const seconds = secondsSince(time ? Date.parse(time) / 1000 : null);
  if (seconds === null) return translate('webhookPanel.never');
  const { unit, n } = inUnits(seconds);
  return translate(WEBHOOK_KEYS[unit], { n });
}

const WEEK = 7 * DAY;

/** `timeAgo` with weeks: "3 minggu lalu". */
export function longAgo(time: UnixSeconds | null | undefined): string {
  const seconds = secondsSince(time);
  if (seconds === null || seconds < WEEK) return timeAgo(time);
  return translate('dash.agoWeek', { n: Math.floor(seconds / WEEK) });
}

const NEWS_KEYS = {
  second: 'markets.relJustNow',
  minute: 'markets.relMinAgo',
  hour: 'markets.relHourAgo',
  day: 'markets.relDayAgo',
};

/** "5 mnt lalu"; empty for news without a time. */
export function newsRelativeTime(time: UnixSeconds | null | undefined): string {
  const seconds = secondsSince(time || null);
  if (seconds === null) return '';
  const { unit, n } = inUnits(seconds);
  return translate(NEWS_KEYS[unit], { n });
}

const SESSION_KEYS = {
  second: 'account.relNow',
  minute: 'account.relMin',
  hour: 'account.relHour',
  day: 'account.relDay',
};

/** "5 mnt lalu" */
export function sessionLastActiveText(time: IsoTime): string {
  const seconds = secondsSince(Date.parse(time) / 1000);
  if (seconds === null) return MISSING;
  const { unit, n } = inUnits(seconds);
  return translate(SESSION_KEYS[unit], { n });
}

const INBOX_KEYS = {
  second: 'notifInbox.ageNow',
  minute: 'notifInbox.ageMin',
  hour: 'notifInbox.ageHour',
  day: 'notifInbox.ageDay',
};

/** "5 mnt"; after a week the date. */
export function inboxRelativeTime(time: IsoTime): string {
  const seconds = secondsSince(Date.parse(time) / 1000);
  if (seconds === null) return MISSING;
  const { unit, n } = inUnits(seconds);
  if (seconds < WEEK) return translate(INBOX_KEYS[unit], { n });
  const day = { day: '2-digit', month: 'short', timeZone: getTimeZone() } as const;
  return new Date(time).toLocaleDateString(localeTag(), day);
}

/** "14 Mei 2026, 14.37" */
export function formatMoment(time: IsoTime): string {
  const style = { dateStyle: 'medium', timeStyle: 'short', timeZone: getTimeZone() } as const;
  return Number.isNaN(Date.parse(time)) ? MISSING : new Date(time).toLocaleString(localeTag(), style);
}

/** Time until a moment: "5m", or "now" once it has passed. */
export function timeUntilShort(time: IsoTime | null | undefined): string {
  const seconds = (Date.parse(time ?? '') - serviceNow()) / 1000;
  if (Number.isNaN(seconds)) return MISSING;
  const { unit, n } = inUnits(Math.max(seconds, 0));
  return translate(unit === 'second' ? 'dash.priceNow' : INBOX_KEYS[unit], { n });
}
