import { type ReactNode, useState } from 'react';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import type { JournalAccountFilter } from '#journal/figures/accountFilter';
import { daysOfMonth, daysOfWeek, formatDay } from '#journal/figures/days';
import type { JournalLens } from '#journal/figures/lens';
import type { JournalBotsReport } from '#records/journal';
import type { DayText } from '#records/units';
import { keepFocus } from '#ui/keepFocus';
import { Panel, type PanelProps } from '#ui/Panel';
import { DayCalendar, type DayMap } from './DayCalendar';
import { DayDetail } from './DayDetail';
import { DrillHead } from './DrillHead';
import { type MonthFigures, MonthGrid } from './MonthGrid';
import { OpenedMonth } from './OpenedMonth';

interface TimeDrillCardProps {
  readonly entryLevel: 'YEAR' | 'MONTH' | 'WEEK';
  /** Any day of the period; 1 January for a year. */
  readonly anchorDate: DayText;
  /** Summary of the period, or heat map of a year. */
  readonly summary?: { readonly by_day?: DayMap; readonly months?: readonly MonthFigures[] } | undefined;
  readonly onNav?: NavigateTab;
  readonly activeLens?: JournalLens | null;
  /** Days with trades that match the lens. */
  readonly ringDates?: ReadonlySet<DayText>;
  /** Months with trades that match the lens, 1 to 12. */
  readonly ringMonths?: ReadonlySet<number>;
  /** Replace the days and months of `summary`. */
  readonly byDayOverride?: DayMap | undefined;
  readonly monthsOverride?: readonly MonthFigures[] | undefined;
  /** Called with the opened day, and with null when no day is open any more. */
  readonly onDayOpen?: (day: DayText | null) => void;
  readonly acctFilter?: JournalAccountFilter;
  readonly botsData?: JournalBotsReport | undefined;
  readonly span?: PanelProps['span'];
  /** Content at the right end of the head. */
  readonly headEnd?: ReactNode;
}

/** First day of a month in the year of `date`; 0 is January. */
const monthStart = (date: DayText, month: number): DayText =>
  `${date.slice(0, 4)}-${String(month + 1).padStart(2, '0')}-01`;

const MONTH = { month: 'long', year: 'numeric' } as const;
const SHORT_DAY = { day: 'numeric', month: 'short' } as const;

function periodLabel(level: TimeDrillCardProps['entryLevel'], date: DayText): string {
  if (level === 'YEAR') return date.slice(0, 4);
  if (level === 'MONTH') return formatDay(date, MONTH);
  const days = daysOfWeek(date);
  return [days[0], days[6]].map((day = date) => formatDay(day, SHORT_DAY)).join(' - ');
}

/**
 * Calendar of a period that opens down to the trades of an hour. Give each period its own `key`, so that its card
 * starts closed.
 */
export function TimeDrillCard(props: TimeDrillCardProps) {
  const { entryLevel, anchorDate, summary, onNav, activeLens = null, acctFilter = 'all', botsData, span = 6 } = props;
  const { ringDates, ringMonths, onDayOpen, byDayOverride, monthsOverride } = props;
  /** First day of the opened month. */
  const [month, setMonth] = useState<DayText | null>(null);
  const [day, setDay] = useState<DayText | null>(null);

  const go = (toMonth: DayText | null, toDay: DayText | null) => {
    setMonth(toMonth);
    setDay(toDay);
    onDayOpen?.(toDay);
  };
  const daily = { ringDates, onPick: (picked: DayText) => go(month, picked) };

  const calendar = () => {
    if (entryLevel !== 'YEAR') {
      const days = entryLevel === 'WEEK' ? daysOfWeek(anchorDate) : daysOfMonth(anchorDate);
      return <DayCalendar {...daily} days={days} byDay={byDayOverride ?? summary?.by_day} />;
    }
    if (month) return <OpenedMonth {...daily} month={month} byDay={byDayOverride} account={acctFilter} />;
    return (
      <MonthGrid
        months={monthsOverride ?? summary?.months ?? []}
        ringMonths={ringMonths}
        onPick={(picked) => go(monthStart(anchorDate, picked), null)}
      />
    );
  };

  const places = [
    { label: periodLabel(entryLevel, anchorDate), onGo: () => go(null, null) },
    ...(month ? [{ label: formatDay(month, MONTH), onGo: () => go(month, null) }] : []),
    ...(day ? [{ label: formatDay(day, { weekday: 'short', ...SHORT_DAY }) }] : []),
  ];
  return (
    <Panel span={span} aria-label={places[0]?.label} ref={keepFocus} tabIndex={-1}>
      <DrillHead places={places} end={props.headEnd} />
      {day ? (
        <DayDetail key={day} day={day} account={acctFilter} lens={activeLens} report={botsData} onNav={onNav} />
      ) : (
        calendar()
      )}
    </Panel>
  );
}
