/*
 * Draws all days of the month that contains `month`, below weekday headings and after enough
 * blanks to align the first one. Cells share one scale, taken from the largest result in `byDay`,
 * and report a press through `onPick`.
 */
import { useTranslate } from '#i18n/useTranslate';
import { daysOfMonth, daysOfWeek } from '#journal/figures/days';
import type { DayText } from '#records/units';
import { upTo } from '#ui/upTo';
import { type DayCalendarProps, largestResult } from './DayCalendarProps';
import { DayCell } from './DayCell';
import { WEEKDAYS } from './weekdays';
import './calendar.css';

interface MonthCalendarProps extends DayCalendarProps {
  /** Any day of the month. */
  readonly month: DayText;
}

export function MonthCalendar({ month, byDay, ringDates, onPick }: MonthCalendarProps) {
  const t = useTranslate();
  const days = daysOfMonth(month);
  // Covers every entry of `byDay`, so a day outside the month would also stretch the scale.
  const most = largestResult(byDay);
  // A month that begins on a Thursday has its first day at index 3 of the week, hence three
  // blanks.
  const [first = month] = days;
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
          figures={byDay?.[day]}
          most={most}
          ringed={ringDates?.has(day) ?? false}
          onPick={onPick}
        />
      ))}
    </div>
  );
}
