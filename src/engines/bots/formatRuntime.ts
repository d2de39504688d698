import type { IsoTime, UnixMs } from '#records/units';

const withRest = (whole: number, unit: string, rest: number, restUnit: string) =>
  rest > 0 ? `${whole}${unit} ${rest}${restUnit}` : `${whole}${unit}`;

/** Time since then, in two units at most: "1d 2h". */
export function formatRuntime(time: IsoTime, now: UnixMs): string {
  const minutes = Math.floor((Number(now) - Date.parse(time)) / 60_000);
  if (Number.isNaN(minutes)) return '—';
  if (minutes < 1) return '<1m';
  if (minutes < 60) return `${minutes}m`;
  const hours = Math.floor(minutes / 60);
  if (hours < 24) return withRest(hours, 'h', minutes % 60, 'm');
  return withRest(Math.floor(hours / 24), 'd', hours % 24, 'h');
}
