import { toMs, type UnixSeconds } from '#records/units';

/**
 * Seconds that a time zone is ahead of UTC at `at`. `preference` is the stored setting: "Asia/Jakarta (WIB, UTC+7)".
 */
export function zoneOffset(preference: string, at: UnixSeconds): UnixSeconds {
  const [timeZone = ''] = preference.split(' ');
  try {
    const format = new Intl.DateTimeFormat('en-US', { timeZone, timeZoneName: 'longOffset' });
    const name = format.formatToParts(toMs(at)).find(({ type }) => type === 'timeZoneName')?.value ?? '';
    const [, sign, hours, minutes] = /([+-])(\d{2}):(\d{2})/.exec(name) ?? [];
    const seconds = Number(hours ?? 0) * 3600 + Number(minutes ?? 0) * 60;
    return sign === '-' ? -seconds : seconds;
  } catch {
    return 0;
  }
}
