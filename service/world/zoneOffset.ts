import { toMs, type UnixSeconds } from '#records/units';

/** How far a zone's clocks are ahead of UTC then. Takes the preference as it is stored: "Asia/Jakarta (WIB, UTC+7)". */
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
