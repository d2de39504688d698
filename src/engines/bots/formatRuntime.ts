import { shortDuration } from '#i18n/shortDuration';
import type { IsoTime, UnixMs } from '#records/units';

/** Time since then, in two units at most: "1d 2h". */
export function formatRuntime(time: IsoTime, now: UnixMs): string {
  const minutes = Math.floor((Number(now) - Date.parse(time)) / 60_000);
  return Number.isNaN(minutes) ? '—' : shortDuration(minutes, true);
}
