/*
 * Shows a running clock, with the zone and its offset in the tooltip.
 */
import { useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { getTimeZone, timeOfDay, tzOffsetMinutes } from '#core/format/timeZone';
import { useTranslate } from '#i18n/useTranslate';

/** "UTC+7", "UTC+5:30" */
function offsetLabel(minutes: number): string {
  // Split from the sign, because `Math.floor` would round a negative offset away from zero: −210
  // gives 3 and `:30`, so "UTC-3:30".
  const size = Math.abs(minutes);
  const rest = size % 60 ? `:${String(size % 60).padStart(2, '0')}` : '';
  return `UTC${minutes >= 0 ? '+' : '-'}${Math.floor(size / 60)}${rest}`;
}

/**
 * Returns text, which React compares by value; a new object at each call would keep it rendering.
 */
const timeNow = () => timeOfDay(new Date(), { withSeconds: true });

/** Current time in the user's time zone, in which the journal's days begin and end. */
export function LiveZoneClock() {
  const t = useTranslate();
  const time = useSyncExternalStore(everySecond, timeNow);
  const zone = `${getTimeZone()} (${offsetLabel(tzOffsetMinutes())})`;
  return (
    <span className="clock n mu sm" title={`${zone} - ${t('common.deviceLocalTime')}`}>
      <span className="vh">🕐 </span>
      {time}
    </span>
  );
}
