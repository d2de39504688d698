/*
 * Lays out the panels for a day, week, month or all time from data that its caller has already
 * loaded. The summary, the trades and the bot report are combined into key figures and a
 * breakdown, and those follow the account filter but not the lens. The lens acts through inLens,
 * which the picked hour narrows once more for the log at the bottom. The picked hour and the
 * opened day are state of this component, while the lens belongs to the caller and arrives with
 * its setters in choice.
 */
import { useMemo } from 'react';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { useTranslate } from '#i18n/useTranslate';
import { TimeDrillCard } from '#journal/calendar/TimeDrillCard';
import { CloseReasonList } from '#journal/charts/CloseReasonList';
import { KpiStrip } from '#journal/charts/KpiStrip';
import type { JournalAccountFilter } from '#journal/figures/accountFilter';
import { aggregatePnlBreakdown } from '#journal/figures/aggregatePnlBreakdown';
import { computeJournalKpis } from '#journal/figures/computeJournalKpis';
import type { JournalPeriod } from '#journal/figures/days';
import { PeriodCapitalTable } from '#journal/tables/PeriodCapitalTable';
import { PlaybookEdgeCard } from '#journal/tables/PlaybookEdgeCard';
import { PnlByPlaybookCard } from '#journal/tables/PnlByPlaybookCard';
import { PnlByTagCard } from '#journal/tables/PnlByTagCard';
import { PortfolioCapitalTable } from '#journal/tables/PortfolioCapitalTable';
import { LensChip } from '#journal/trades/LensChip';
import { RMultipleHistogram } from '#journal/trades/RMultipleHistogram';
import type { JournalSummary } from '#records/journal';
import type { DayText } from '#records/units';
import { AfterPainting } from '#ui/AfterPainting';
import { Panel } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';
import { BestAndWorstDay } from './BestAndWorstDay';
import { DayHours } from './DayHours';
import { EquityCurves } from './EquityCurves';
import { OpenedDay } from './OpenedDay';
import { PanelRow } from './PanelRow';
import { PeriodLog } from './PeriodLog';
import { PnlBreakdownCard } from './PnlBreakdownCard';
import { periodKpis } from './periodKpis';
import type { LensChoice } from './useLens';
import type { PeriodData } from './usePeriodData';
import { usePicked } from './usePicked';

/**
 * All time has no key here, so the lookup is possible only in the branch where that period has
 * been ruled out. Adding a period to the type without a key makes that lookup a type error.
 */
const BASES = {
  daily: 'journal.period.dailyBasis',
  weekly: 'journal.period.weeklyBasis',
  monthly: 'journal.period.monthlyBasis',
} as const;

interface PeriodPanelsProps {
  readonly period: Exclude<JournalPeriod, 'yearly'>;
  /**
   * Besides being the date shown, it is the key under which the picked hour and the opened day are
   * remembered, and the React key of the calendar card.
   */
  readonly date: DayText;
  readonly acctFilter: JournalAccountFilter;
  readonly choice: LensChoice;
  readonly onNav: NavigateTab;
  /**
   * Reaches BestAndWorstDay in the monthly view only. Days opened in the calendar card go to the
   * local openDay instead and appear below the row.
   */
  readonly onOpenDay: (day: DayText) => void;
  readonly data: PeriodData;
  /**
   * Handed over apart from data, where the summary may still be undefined. PeriodView renders the
   * panels only once it has one.
   */
  readonly summary: JournalSummary;
}

/** All panels of a period, from its key figures down to its trades. */
export function PeriodPanels(props: PeriodPanelsProps) {
  const { period, date, acctFilter, choice, onNav, onOpenDay, data, summary } = props;
  const { lens, pickLens, clearLens } = choice;
  // trades is the log narrowed by the account filter, and inLens is trades narrowed by the lens as
  // well. groups is null for the 'all' filter, and that null selects the summary's own groups
  // below.
  const { log, report, entries, trades, inLens, groups, playbooks } = data;
  const t = useTranslate();
  // Both picks are stored with the date they were made on. Pick hour 14 on one day and step to the
  // next: hour is null there, and 14 again after stepping back, unless another hour was picked in
  // between, as only the latest pick is kept.
  const [hour, pickHour] = usePicked<number>(date);
  const [openedDay, openDay] = usePicked<DayText>(date);

  // The hour is compared with null because 0 is falsy, and a truth test would take it for no pick.
  // Entries without closed have no hour and drop out as soon as one is picked. Without a pick the
  // same array is passed on, so the log gets a new one only when inLens changes.
  const logged = useMemo(
    () => (hour === null ? inLens : inLens.filter(({ closed }) => closed?.hour === hour)),
    [hour, inLens],
  );

  const groupProps = { activeLens: lens, onSetLens: pickLens };
  // With an account filter the groups are counted from the filtered trades, otherwise the summary
  // supplies them. They are built from trades and not from inLens, so the other tags and playbooks
  // keep their rows while one is picked.
  const { byTag, byPlaybook } = groups ?? { byTag: summary.by_custom_tag, byPlaybook: summary.by_playbook };

  // The histogram gets log.data && trades, because trades alone is an empty array while the log
  // loads and would look like a period without trades. The calendar card is keyed by date, so
  // another date mounts it anew and drops its internal state. BestAndWorstDay stands in the second
  // row for all time, but after the tag and playbook cards for a month, where it also gets the
  // filtered days. The log is left out for the 'bot' filter.
  return (
    <>
      <KpiStrip
        items={periodKpis(computeJournalKpis(summary, trades, report, acctFilter), summary, period, acctFilter)}
      />
      <RMultipleHistogram entries={log.data && trades} isOfBots={data.isOfBots} />
      <EquityCurves period={period} date={date} entries={entries} bots={data.bots} />

      <PanelRow>
        {period !== 'all-time' ? (
          <PeriodCapitalTable summary={summary} basisBadge={t(BASES[period])} slotFilter={acctFilter} />
        ) : (
          summary.capital_rows &&
          summary.capital_rows.length > 0 && (
            <PortfolioCapitalTable
              rows={summary.capital_rows}
              total={summary.capital_total}
              totalAll={summary.capital_total_all}
              registeredAt={summary.capital_registered_at}
              botBalances={summary.trailing_bot_balances}
              basisBadge={t('journal.period.portfolioBasisBadge')}
              slotFilter={acctFilter}
            />
          )
        )}
        <PnlBreakdownCard
          breakdown={aggregatePnlBreakdown(summary, trades, report, acctFilter)}
          sub={t('journal.card.threeAngles')}
        />
      </PanelRow>

      <PanelRow>
        <Panel span={2}>
          <PanelHead title={t('journal.card.closeReason')}>
            {period !== 'monthly' && <span className="cnt ell">{t('journal.card.exitBreakdown')}</span>}
          </PanelHead>
          <CloseReasonList data={groups ? groups.byCloseReason : summary.by_close_reason} />
        </Panel>
        {period === 'daily' && (
          <DayHours
            summary={summary}
            data={data}
            acctFilter={acctFilter}
            choice={choice}
            hour={hour}
            onPickHour={pickHour}
          />
        )}
        {(period === 'weekly' || period === 'monthly') && (
          <TimeDrillCard
            key={date}
            entryLevel={period === 'weekly' ? 'WEEK' : 'MONTH'}
            anchorDate={date}
            summary={summary}
            onNav={onNav}
            activeLens={lens}
            ringDates={data.ringDates}
            acctFilter={acctFilter}
            botsData={report}
            byDayOverride={groups?.byDay}
            onDayOpen={openDay}
            headEnd={lens && <LensChip lens={lens} onClear={clearLens} />}
          />
        )}
        {period === 'all-time' && <BestAndWorstDay summary={summary} />}
      </PanelRow>

      {openedDay && <OpenedDay day={openedDay} />}

      <AfterPainting>
        <PanelRow>
          <PnlByTagCard {...groupProps} data={byTag} />
          <PnlByPlaybookCard {...groupProps} data={byPlaybook} />
          {lens?.kind === 'playbook' && (
            <PlaybookEdgeCard
              entries={inLens}
              playbook={playbooks.find(({ id }) => id === lens.id)}
              label={lens.label}
              onClear={clearLens}
            />
          )}
          {period === 'monthly' && <BestAndWorstDay summary={summary} byDay={groups?.byDay} onOpenDay={onOpenDay} />}
        </PanelRow>

        {acctFilter !== 'bot' && (
          <PeriodLog period={period} date={date} entries={logged} data={data} choice={choice} onNav={onNav} />
        )}
      </AfterPainting>
    </>
  );
}
