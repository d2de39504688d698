import type { IsoTime, Percent, UnixMs } from '#records/units';

const DAY_MS = 86_400_000;

/** Yearly return if the bot went on earning like this, without compounding. Null before one full day has passed. */
export function annualizedReturn(
  realized: number,
  capital: number,
  since: IsoTime,
  now: UnixMs,
): { readonly days: number; readonly rate: Percent | null } {
  const passed = (now - Date.parse(since)) / DAY_MS;
  const days = Number.isFinite(passed) ? passed : 0;
  const rate = (realized / capital / days) * 36_500;
  return { days, rate: days >= 1 && capital > 0 && Number.isFinite(rate) ? rate : null };
}
