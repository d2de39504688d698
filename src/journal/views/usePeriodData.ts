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

/** What is known of a period, and of the trades in it that somebody looks at. */
export function usePeriodData(
  period: JournalPeriod,
  date: DayText,
  filter: JournalAccountFilter,
  lens: JournalLens | null,
) {
  const summary = useServiceQuery(journalSummaryQuery(period, date, { account: filter }));
  // The change of the equity is told with it, whoever's trades are looked at.
  const ofAll = useServiceQuery(journalSummaryQuery(period, date));
  const log = useServiceQuery(journalLogQuery(period, date));
  const bots = useServiceQuery(journalBotsQuery(period, date));
  const report = bots.data;
  const playbooks = useServiceQuery(playbooksQuery()).data?.playbooks ?? NONE;

  // A summary that stands in for another account's is of use, one of another day is not.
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
  /** The service groups all trades only. */
  const groups = useMemo(
    () =>
      filter === 'all'
        ? null
        : { ...aggregateByDayMonthReason(trades, report, filter), ...aggregateByTagAndPlaybook(trades, playbooks) },
    [filter, trades, report, playbooks],
  );
  return {
    summary,
    log,
    report,
    bots: report?.bots ?? NONE,
    playbooks,
    entries,
    trades,
    inLens,
    /** The days that have trades of the lens. */
    ringDates,
    groups,
    /** What is there is still another period's or account's, or lacks the trades that it is reckoned from. */
    isLate:
      summedUp !== date ||
      ofAll.isPlaceholderData ||
      log.isPlaceholderData ||
      bots.isPlaceholderData ||
      (filter === 'all' ? summary.isPlaceholderData : log.isPending || bots.isPending),
  };
}

export type PeriodData = ReturnType<typeof usePeriodData>;
