/*
 * Writes durations either as a running clock or in short words.
 */
import { numberOrNull } from '#base/numberOrNull';
import { shortDuration } from '#i18n/shortDuration';
import { type Figure, MISSING, showFigure } from './writeNumber';

/** Remaining time as a clock: "01:01:01". */
export function formatCountdown(seconds: Figure): string {
  // Missing and negative times count as zero, so a countdown that has run out stays at "00:00:00".
  const left = Math.max(0, Math.floor(numberOrNull(seconds) ?? 0));
  // Hours do not wrap into days: 360,000 seconds read "100:00:00".
  return [Math.floor(left / 3600), Math.floor(left / 60) % 60, left % 60]
    .map((part) => String(part).padStart(2, '0'))
    .join(':');
}

/** "45m", "1h 30m", "2h" */
export const formatDurationMinutes = (minutes: Figure): string =>
  showFigure(minutes, (number) => (number > 0 ? shortDuration(Math.round(number)) : MISSING));
