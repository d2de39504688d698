import { useMemo, useState } from 'react';
import { journalBotsQuery, journalLogQuery, journalSummaryQuery } from '#core/data/journal';
import { playbooksQuery } from '#core/data/playbooks';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { type JournalAccountFilter, tradesOf } from '#journal/figures/accountFilter';
import { aggregateByDayMonthReason } from '#journal/figures/aggregateByDayMonthReason';
import { aggregateByTagAndPlaybook } from '#journal/figures/aggregateByTagAndPlaybook';
import { datedLog } from '#journal/figures/datedLog';
import type { JournalPeriod } from '#journal/figures/days';
import { type JournalLens, matchesLens } from '#journal/figures/lens';
import type { DayText } from '#records/units';

const NONE: readonly never[] = [];

/** Data of a period, and its trades as limited by the account filter and the lens. */
export function usePeriodData(
  period: JournalPeriod,
  date: DayText,
  filter: JournalAccountFilter,
  lens: JournalLens | null,
) {
  const summary = useServiceQuery(journalSummaryQuery(period, date, { account: filter }));
  // The equity change comes from the summary of all trades, whatever the filter.
  const ofAll = useServiceQuery(journalSummaryQuery(period, date));
  const log = useServiceQuery(journalLogQuery(period, date));
  const bots = useServiceQuery(journalBotsQuery(period, date));
  const report = bots.data;
  const playbooks = useServiceQuery(playbooksQuery()).data?.playbooks ?? NONE;

  // Date of the last loaded summary. A placeholder from another filter may stay on screen, one from another date may not.
  const [summedUp, setSummedUp] = useState(date);
  if (!summary.isPlaceholderData && summedUp !== date) setSummedUp(date);

  const logged = log.data?.entries ?? NONE;
  const entries = useMemo(() => datedLog(logged, period, date), [logged, period, date]);
  const trades = useMemo(() => tradesOf(filter, entries), [filter, entries]);
  const inLens = useMemo(() => (lens ? trades.filter((each) => matchesLens(each, lens)) : trades), [lens, trades]);
  const ringDates = useMemo(
    () => (lens ? new Set(inLens.flatMap(({ closed }) => closed?.day ?? [])) : undefined),
    [lens, inLens],
  );
  /** Null without a filter: the service groups all trades itself. */
  const groups = useMemo(
    () =>
      filter === 'all'
        ? null
        : { ...aggregateByDayMonthReason(trades, report, filter), ...aggregateByTagAndPlaybook(trades, playbooks) },
    [filter, trades, report, playbooks],
  );
  return {
    summary,
    // Read here: a panel that is drawn later would not notice that the request has failed in between.
    log: { data: log.data, isLoading: log.isLoading, isError: log.isError, isSuccess: log.isSuccess },
    report,
    bots: report?.bots ?? NONE,
    playbooks,
    entries,
    trades,
    inLens,
    /** Whether only grid and DCA bots have closed something. The log leaves them out. */
    isOfBots: filter !== 'manual' && trades.length === 0 && Boolean(report?.bots.length),
    /** Days with trades that match the lens. */
    ringDates,
    groups,
    /**
     * True while something shown belongs to another period or filter, or lacks the trades that it is calculated from.
     */
    isLate:
      summedUp !== date ||
      ofAll.isPlaceholderData ||
      log.isPlaceholderData ||
      bots.isPlaceholderData ||
      (filter === 'all' ? summary.isPlaceholderData : log.isPending || bots.isPending),
  };
}

export type PeriodData = ReturnType<typeof usePeriodData>;
