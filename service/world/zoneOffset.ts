import { toMs, type UnixSeconds } from '#records/units';

/** Kept for each time zone, because making one takes as long as answering a request. */
const formats = new Map<string, Intl.DateTimeFormat>();

function formatOf(timeZone: string): Intl.DateTimeFormat {
  const format = formats.get(timeZone) ?? new Intl.DateTimeFormat('en-US', { timeZone, timeZoneName: 'longOffset' });
  formats.set(timeZone, format);
  return format;
}

/**
 * Seconds that a time zone is ahead of UTC at `at`. `preference` is the stored setting: "Asia/Jakarta (WIB, UTC+7)".
 */
export function zoneOffset(preference: string, at: UnixSeconds): UnixSeconds {
  const [timeZone = ''] = preference.split(' ');
  try {
    const name =
      formatOf(timeZone)
        .formatToParts(toMs(at))
        .find(({ type }) => type === 'timeZoneName')?.value ?? '';
    const [, sign, hours, minutes] = /([+-])(\d{2}):(\d{2})/.exec(name) ?? [];
    const seconds = Number(hours ?? 0) * 3600 + Number(minutes ?? 0) * 60;
    return sign === '-' ? -seconds : seconds;
  } catch {
    return 0;
  }
}
