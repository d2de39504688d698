import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import type { JournalAccountFilter } from '#journal/figures/accountFilter';
import { formatDay } from '#journal/figures/days';
import type { HourMap } from '#journal/figures/hourMaps';
import type { JournalLens } from '#journal/figures/lens';
import type { JournalBotsReport } from '#records/journal';
import type { DayText } from '#records/units';
import { Panel, type PanelProps } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';
import type { DayMap } from './DayMap';
import type { MonthFigures } from './MonthFigures';

interface TimeDrillCardProps {
  readonly entryLevel: 'YEAR' | 'MONTH' | 'WEEK' | 'DAY';
  /** A day of the period; for a year its first. */
  readonly anchorDate: DayText;
  /** A summary, or a year's heat map. */
  readonly summary?:
    | { readonly by_day?: DayMap; readonly by_hour?: HourMap; readonly months?: readonly MonthFigures[] }
    | undefined;
  readonly onNav?: NavigateTab;
  readonly activeLens?: JournalLens | null;
  /** The days that have trades of the lens. */
  readonly ringDates?: ReadonlySet<DayText>;
  /** The months that have, 1 to 12. */
  readonly ringMonths?: ReadonlySet<number>;
  /** For a day: the hour that the caller filters by. */
  readonly selectedHour?: number | null;
  readonly onPickHour?: (hour: number) => void;
  /** Stand in for what the summary says. */
  readonly hourData?: HourMap | undefined;
  readonly byDayOverride?: DayMap | undefined;
  readonly monthsOverride?: readonly MonthFigures[] | undefined;
  /** Called with the day that is opened, and with null when it is left. */
  readonly onDayOpen?: (day: DayText | null) => void;
  readonly acctFilter?: JournalAccountFilter;
  readonly botsData?: JournalBotsReport | undefined;
  readonly span?: PanelProps['span'];
}

/** The results of a period on its calendar, to be opened down to the trades of an hour. Another period is another card. */
export function TimeDrillCard({ anchorDate, span = 6 }: TimeDrillCardProps) {
  const title = formatDay(anchorDate, { month: 'long', year: 'numeric' });
  return (
    <Panel span={span} aria-label={title}>
      <PanelHead title={title} />
    </Panel>
  );
}
