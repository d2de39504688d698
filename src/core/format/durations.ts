import { numberOrNull } from '#base/numberOrNull';
import { type Figure, MISSING, showFigure } from './writeNumber';

/** Remaining time as a clock: "01:01:01". */
export function formatCountdown(seconds: Figure): string {
  const left = Math.max(0, Math.floor(numberOrNull(seconds) ?? 0));
  return [Math.floor(left / 3600), Math.floor(left / 60) % 60, left % 60]
    .map((part) => String(part).padStart(2, '0'))
    .join(':');
}

/** "45m", "1h 30m", "2h" */
export const formatDurationMinutes = (minutes: Figure): string =>
  showFigure(minutes, (number) => {
    if (number <= 0) return MISSING;
    // Rounded before it is split, so that there are never 60 minutes beside the hours.
    const whole = Math.round(number);
    const [hours, rest] = [Math.floor(whole / 60), whole % 60];
    if (hours === 0) return `${rest}m`;
    return rest === 0 ? `${hours}h` : `${hours}h ${rest}m`;
  });
