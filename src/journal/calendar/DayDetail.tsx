/*
 * Shows one day as a heat map of its hours above its trade log, where picking an hour narrows the
 * log. The log is loaded in every case, while the hours come from the day's summary or, under a
 * lens or account filter, are summed from the filtered trades. Bots' results are added from the
 * period's report where the filter allows it, so hours and totals can hold more than the log
 * lists.
 */
import { useMemo, useState } from 'react';
import { ResultFigure } from '#blocks/prices/ResultFigure';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { journalLogQuery, journalSummaryQuery } from '#core/data/journal';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { HourHeatmap } from '#journal/charts/HourHeatmap';
import { type JournalAccountFilter, tradesOf } from '#journal/figures/accountFilter';
import { aggregateByDayMonthReason } from '#journal/figures/aggregateByDayMonthReason';
import { isClosed } from '#journal/figures/DatedTrade';
import { datedLog } from '#journal/figures/datedLog';
import { botPnlByHour, mergeHourMaps, pnlByHourFromEntries } from '#journal/figures/hourMaps';
import { type JournalLens, matchesLens } from '#journal/figures/lens';
import { TradeLogCard } from '#journal/trades/TradeLogCard';
import type { JournalBotsReport } from '#records/journal';
import type { DayText } from '#records/units';
import { HourFilter } from './HourFilter';
import { LoadingResults } from './LoadingResults';

interface DayDetailProps {
  readonly day: DayText;
  readonly account: JournalAccountFilter;
  /**
   * A lens also shuts out the bots' report, from both the hours and the day's total.
   */
  readonly lens: JournalLens | null;
  /** Bots report of the period that contains `day`. */
  readonly report: JournalBotsReport | undefined;
  readonly onNav: NavigateTab | undefined;
}

/** Hours and trades of a day. */
export function DayDetail({ day, account, lens, report, onNav }: DayDetailProps) {
  const t = useTranslate();
  // Null means the whole day. Hour 0 is a valid pick, so tests must compare with null rather than
  // rely on truthiness. A change of `day` doesn't reset it; TimeDrillCard passes `key={day}` so
  // that each day starts without a picked hour.
  const [hour, setHour] = useState<number | null>(null);
  /** Filtered hours are summed from the log: the service has them for all trades only. */
  const isFiltered = lens !== null || account !== 'all';
  // Asked for only without a filter, as its hours go unused otherwise.
  const summary = useServiceQuery(journalSummaryQuery('daily', day, { on: !isFiltered }));
  const log = useServiceQuery(journalLogQuery('daily', day));
  // While the log is loading, `data` still holds the log of another day.
  const answer = log.isPlaceholderData ? undefined : log.data;

  // Empty until the day's own log has arrived, so an empty list alone doesn't prove a day without
  // trades. The heat map's sums, the total and the list all start from this one filtered list,
  // which keeps them in step.
  const trades = useMemo(() => {
    const entries = tradesOf(account, datedLog(answer?.entries ?? [], 'daily', day));
    return lens ? entries.filter((entry) => matchesLens(entry, lens)) : entries;
  }, [answer, day, account, lens]);

  // A failed log counts as finished, so that the card below can show its error instead of loading
  // for ever.
  const isLoadingLog = !answer && !log.isError;
  // Follows whichever source feeds the hours. Placeholder data counts as loading too, or another
  // day's hours would appear under this one.
  const isLoadingHours = isFiltered ? isLoadingLog : summary.isPending || summary.isPlaceholderData;
  // Bots' hours are merged in only for the 'bot' account without a lens; any other filter shows
  // the hours of the logged trades alone.
  const hours = isFiltered
    ? mergeHourMaps(pnlByHourFromEntries(trades), !lens && account === 'bot' ? botPnlByHour(report, day) : {})
    : summary.data?.by_hour;
  /** With grid and DCA bots, which the log leaves out. */
  const whole = aggregateByDayMonthReason(trades, lens ? undefined : report, account).byDay[day];
  // Filters by the hour of closing, so a trade without `closed` is listed only while no hour is
  // picked.
  const shown = hour === null ? trades : trades.filter(({ closed }) => closed?.hour === hour);

  return (
    <>
      {isLoadingHours ? (
        <LoadingResults />
      ) : (
        <HourHeatmap
          data={hours}
          selectedHour={hour}
          onPickHour={(picked) => setHour(picked === hour ? null : picked)}
        />
      )}
      {answer && whole && whole.trades > trades.filter(isClosed).length && (
        <p className="body">
          <span>
            {t('journal.timeDrill.withBots')} · <ResultFigure amount={whole.pnl} className="b" />
          </span>
        </p>
      )}
      {hour !== null && (
        <HourFilter
          label={t('journal.hourFilter.chip', { hour })}
          isFromBots={answer !== undefined && shown.length === 0 && (hours?.[hour] ?? 0) !== 0}
          onClear={() => setHour(null)}
        />
      )}
      <TradeLogCard
        entries={shown}
        isLoading={isLoadingLog}
        isError={log.isError}
        isOfBots={trades.length === 0 && Object.keys(hours ?? {}).length > 0}
        onNav={onNav}
        exportDate={day}
        activeLens={lens}
      />
    </>
  );
}
