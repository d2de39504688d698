/*
 * Renders a calendar row for the week around a given date. Each day becomes a cell with its own
 * figures from `byDay`, while one `most`, taken from the whole record, goes to all cells alike.
 */
import { useTranslate } from '#i18n/useTranslate';
import { daysOfWeek } from '#journal/figures/days';
import type { DayText } from '#records/units';
import { type DayCalendarProps, largestResult } from './DayCalendarProps';
import { DayCell } from './DayCell';
import { WEEKDAYS } from './weekdays';
import './calendar.css';

interface WeekStripProps extends DayCalendarProps {
  /** Any day of the week. */
  readonly anchorDate: DayText;
}

export function WeekStrip({ anchorDate, byDay, ringDates, onPick }: WeekStripProps) {
  const t = useTranslate();
  // Must come in the order of `WEEKDAYS`, since the loop pairs days and names by index.
  const days = daysOfWeek(anchorDate);
  const most = largestResult(byDay);
  return (
    <div className="journal-calendar">
      {days.map((day, index) => (
        <DayCell
          key={day}
          day={day}
          figures={byDay?.[day]}
          most={most}
          ringed={ringDates?.has(day) ?? false}
          onPick={onPick}
        >
          <span>{t(`journal.timeDrill.dow.${WEEKDAYS[index]}`)}</span>
        </DayCell>
      ))}
    </div>
  );
}
