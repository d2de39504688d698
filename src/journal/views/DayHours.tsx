/*
 * Shows the results by hour of the day as a heatmap and lets the user pick an hour. The selected
 * hour belongs to the parent: this panel only reports picks, and pressing the selected hour again,
 * or clearing its chip, reports null.
 */
import { useTranslate } from '#i18n/useTranslate';
import { HourFilter } from '#journal/calendar/HourFilter';
import { HourHeatmap } from '#journal/charts/HourHeatmap';
import type { JournalAccountFilter } from '#journal/figures/accountFilter';
import { botPnlByHour, mergeHourMaps, pnlByHourFromEntries } from '#journal/figures/hourMaps';
import { LensChip } from '#journal/trades/LensChip';
import type { JournalSummary } from '#records/journal';
import { Panel } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';
import type { LensChoice } from './useLens';
import type { PeriodData } from './usePeriodData';
import './dayHours.css';

interface DayHoursProps {
  readonly summary: JournalSummary;
  readonly data: PeriodData;
  readonly acctFilter: JournalAccountFilter;
  readonly choice: LensChoice;
  readonly hour: number | null;
  readonly onPickHour: (hour: number | null) => void;
}

/** Hours of a day. Picking one limits the log below to it. */
export function DayHours({ summary, data, acctFilter, choice, hour, onPickHour }: DayHoursProps) {
  const t = useTranslate();
  const { lens, clearLens } = choice;
  const { inLens, report, log } = data;
  // The hours of bots come from the report, not from the log's entries, and are added only for the
  // bot filter without a lens.
  const ofBots = !lens && acctFilter === 'bot' ? botPnlByHour(report) : {};
  // The summary's hours cover the unfiltered case. With a lens or an account filter, they are
  // counted again from the entries that pass.
  const hours =
    lens || acctFilter !== 'all' ? mergeHourMaps(pnlByHourFromEntries(inLens), ofBots) : (summary.by_hour ?? {});
  // True when the picked hour has a result but no listed trade closed in it: with {14: 25} and no
  // trade closed at 14, the 25 came from bots. Waits for the log, since missing entries would look
  // the same while it loads. Hour 0 is valid, hence the comparison with null.
  const isFromBots =
    hour !== null && log.isSuccess && Boolean(hours[hour]) && !inLens.some(({ closed }) => closed?.hour === hour);
  return (
    <Panel span={6} className="day-hours">
      <PanelHead title={t('journal.card.hourHeatmap')} end={lens && <LensChip lens={lens} onClear={clearLens} />}>
        <span className="cnt ell">{t('journal.card.localTime')}</span>
      </PanelHead>
      <HourHeatmap
        data={hours}
        selectedHour={hour}
        onPickHour={(picked) => onPickHour(picked === hour ? null : picked)}
      />
      {hour !== null && (
        <HourFilter
          label={t('journal.hourFilter.chipLog', { hour })}
          isFromBots={isFromBots}
          onClear={() => onPickHour(null)}
        />
      )}
    </Panel>
  );
}
