/*
 * Lays out the given days in a grid under seven weekday headings, with blanks in front so that the
 * first day stands below its own weekday. Figures are looked up by day, and a day without an entry
 * still gets a cell. The largest result is worked out once here and passed to each cell as the
 * common scale.
 */
import { useTranslate } from '#i18n/useTranslate';
import { daysOfWeek } from '#journal/figures/days';
import type { DayFigures } from '#records/journal';
import type { DayText } from '#records/units';
import { upTo } from '#ui/upTo';
import { DayCell } from './DayCell';
import './calendar.css';

export type DayMap = { readonly [day: DayText]: DayFigures };

export interface DayCalendarProps {
  /** Days of a week or month, in order. */
  readonly days: readonly DayText[];
  readonly byDay: DayMap | undefined;
  /** Days with trades that match the lens. */
  readonly ringDates: ReadonlySet<DayText> | undefined;
  readonly onPick: (day: DayText) => void;
}

/** Keys of the weekdays' texts. */
const WEEKDAYS = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'] as const;

/** Days below their weekdays, coloured by result. */
export function DayCalendar({ days, byDay = {}, ringDates, onPick }: DayCalendarProps) {
  const t = useTranslate();
  // Signs are dropped, so results of 200 and -300 give 300. Without figures it is 0.
  const most = Object.values(byDay).reduce((largest, { pnl }) => Math.max(largest, Math.abs(pnl)), 0);
  // The first day's position in its week is the number of blanks: a month that begins on a
  // Wednesday gets two, a full week none.
  const [first = ''] = days;
  return (
    <div className="journal-calendar">
      {WEEKDAYS.map((weekday) => (
        <span key={weekday} className="lab">
          {t(`journal.timeDrill.dow.${weekday}`)}
        </span>
      ))}
      {upTo(daysOfWeek(first).indexOf(first)).map((blank) => (
        <i key={blank} />
      ))}
      {days.map((day) => (
        <DayCell
          key={day}
          day={day}
          figures={byDay[day]}
          most={most}
          ringed={ringDates?.has(day) ?? false}
          onPick={onPick}
        />
      ))}
    </div>
  );
}
