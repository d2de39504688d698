import type { DayFigures } from '#records/journal';
import type { DayText } from '#records/units';

export type DayMap = { readonly [day: DayText]: DayFigures };

/** What calendars of days are given. */
export interface DayCalendarProps {
  readonly byDay: DayMap | undefined;
  /** Those that have trades of what is being looked for. */
  readonly ringDates: ReadonlySet<DayText> | undefined;
  readonly onPick: (day: DayText) => void;
}

/** The largest result, whatever its sign: all other days are as strong as their share of it. */
export const largestResult = (byDay: DayMap = {}): number =>
  Object.values(byDay).reduce((most, { pnl }) => Math.max(most, Math.abs(pnl)), 0);
