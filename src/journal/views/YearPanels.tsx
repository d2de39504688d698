/*
 * Lays out a year from two sources: the heat map, which must be present, and the summary, which
 * may be undefined. Key figures, best and worst month and the calendar card can do with the heat
 * map, while the capital table, the breakdown and the tag and playbook cards wait for the summary.
 * With an account filter, months counted from the trades take the place of those in the heat map.
 * The lens narrows the log and marks days and months in the calendar card, but leaves the key
 * figures as they are.
 */
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { formatSignedUsd } from '#core/format/signedUsd';
import { todayInTimeZone } from '#core/format/timeZone';
import { MISSING } from '#core/format/writeNumber';
import { useTranslate } from '#i18n/useTranslate';
import { TimeDrillCard } from '#journal/calendar/TimeDrillCard';
import { KpiStrip } from '#journal/charts/KpiStrip';
import { KpiTile } from '#journal/charts/KpiTile';
import type { JournalAccountFilter } from '#journal/figures/accountFilter';
import { aggregatePnlBreakdown } from '#journal/figures/aggregatePnlBreakdown';
import { computeJournalKpis } from '#journal/figures/computeJournalKpis';
import { PeriodCapitalTable } from '#journal/tables/PeriodCapitalTable';
import { PlaybookEdgeCard } from '#journal/tables/PlaybookEdgeCard';
import { PnlByPlaybookCard } from '#journal/tables/PnlByPlaybookCard';
import { PnlByTagCard } from '#journal/tables/PnlByTagCard';
import { LensChip } from '#journal/trades/LensChip';
import { RMultipleHistogram } from '#journal/trades/RMultipleHistogram';
import type { JournalHeatmap, JournalSummary } from '#records/journal';
import type { DayText } from '#records/units';
import { AfterPainting } from '#ui/AfterPainting';
import { EquityCurves } from './EquityCurves';
import { plannedRiskReward } from './kpis';
import { OpenedDay } from './OpenedDay';
import { PanelRow } from './PanelRow';
import { PeriodLog } from './PeriodLog';
import { PnlBreakdownCard } from './PnlBreakdownCard';
import type { LensChoice } from './useLens';
import type { PeriodData } from './usePeriodData';
import { usePicked } from './usePicked';
import { yearlyKpis } from './yearlyKpis';
import { bestAndWorstMonth, narrowedMonths } from './yearMonths';

interface YearPanelsProps {
  readonly year: number;
  readonly acctFilter: JournalAccountFilter;
  readonly choice: LensChoice;
  readonly onNav: NavigateTab;
  /**
   * Its summary may still be undefined here, unlike in PeriodPanels, so each use of it has to
   * allow for that.
   */
  readonly data: PeriodData;
  readonly heatmap: JournalHeatmap;
}

/** Summary made of the year's heat map, used while the service's own is loading or could not be loaded. */
const summaryOf = (heatmap: JournalHeatmap): JournalSummary => ({
  account: 'all',
  pnl_usd: heatmap.pnl_usd,
  pnl_pct: heatmap.pnl_pct ?? null,
  wins: heatmap.wins,
  losses: heatmap.losses,
  trades_total: heatmap.wins + heatmap.losses,
  win_rate: heatmap.win_rate ?? null,
});

/** All panels of a year, from its key figures down to its trades. */
export function YearPanels({ year, acctFilter, choice, onNav, data, heatmap }: YearPanelsProps) {
  const { log, report, entries, trades, inLens, groups, playbooks } = data;
  const { lens, pickLens, clearLens } = choice;
  const t = useTranslate();
  // The first day stands for the year, so 2024 becomes 2024-01-01. YearlyView builds the same text
  // for usePeriodData, and it is also the key that the opened day is remembered under.
  const date = `${year}-01-01`;
  const summary = data.summary.data;
  const isThisYear = todayInTimeZone().startsWith(`${year}`);
  const kpis = computeJournalKpis(summary ?? summaryOf(heatmap), trades, report, acctFilter);
  // Null for the 'all' filter, where the heat map's own months are used. Otherwise every month is
  // rebuilt from the filtered trades, and one without any is emptied and does not keep its
  // unfiltered result.
  const months = groups && narrowedMonths(heatmap.months, groups.byMonth);
  // Taken from the same months as the calendar card shows, so the two tiles agree with it under
  // any account filter. Name and result are both null if no month has a result.
  const [best, worst] = bestAndWorstMonth(months ?? heatmap.months);

  const [openedDay, openDay] = usePicked<DayText>(date);
  const groupProps = { activeLens: lens, onSetLens: pickLens };
  // Even when groups can supply these, the two cards are drawn only once the summary is there,
  // since they share a row with the breakdown that needs it.
  const { byTag, byPlaybook } = groups ?? { byTag: summary?.by_custom_tag, byPlaybook: summary?.by_playbook };
  // The summary's row for the lens, looked up by id in the table that fits its kind. Its months
  // are the ones ringed in the calendar card. Without a lens, a summary or a matching row it has
  // no months, and new Set(undefined) is simply an empty set.
  const inLensOfAll = lens && (lens.kind === 'tag' ? summary?.by_custom_tag : summary?.by_playbook)?.[lens.id];
  // Stays undefined for a tag, so the edge card appears for playbooks only. That card gets the
  // summary's totals here, with avg_r passed on as avgR, whereas PeriodPanels gives it the trades.
  const edge = lens?.kind === 'playbook' ? summary?.by_playbook?.[lens.id] : undefined;

  // The calendar card is keyed by year, so another year mounts it anew. Its byDayOverride also
  // takes effect while the summary is missing, because an undefined account never equals the
  // filter; for 'all' there are no groups and it stays undefined. In the two month tiles a missing
  // result counts as 0 for the tone, which gives 'bull' next to the MISSING text.
  return (
    <>
      <KpiStrip items={yearlyKpis(kpis, { heatmap, summary, filter: acctFilter, isThisYear })} />
      <RMultipleHistogram entries={log.data && trades} isOfBots={data.isOfBots} />
      <EquityCurves period="yearly" date={date} entries={entries} bots={data.bots} />
      {summary && (
        <PeriodCapitalTable
          summary={summary}
          basisBadge={t('journal.period.yearlyBasis')}
          slotFilter={acctFilter}
          span={8}
        />
      )}
      <TimeDrillCard
        key={year}
        entryLevel="YEAR"
        anchorDate={date}
        summary={heatmap}
        onNav={onNav}
        activeLens={lens}
        ringDates={data.ringDates}
        ringMonths={new Set(inLensOfAll?.months)}
        acctFilter={acctFilter}
        botsData={report}
        monthsOverride={months ?? undefined}
        // A service that can't filter by account would return the days of all trades.
        byDayOverride={summary?.account === acctFilter ? undefined : groups?.byDay}
        onDayOpen={openDay}
        headEnd={lens && <LensChip lens={lens} onClear={clearLens} />}
        span={8}
      />
      {openedDay && <OpenedDay day={openedDay} />}
      <PanelRow>
        <KpiTile
          span={2}
          label={t('journal.yearly.bestMonth')}
          value={best.name ?? MISSING}
          sub={formatSignedUsd(best.pnl)}
          subTone={(best.pnl ?? 0) >= 0 ? 'bull' : 'bear'}
        />
        <KpiTile
          span={2}
          label={t('journal.yearly.worstMonth')}
          value={worst.name ?? MISSING}
          sub={formatSignedUsd(worst.pnl)}
          subTone={(worst.pnl ?? 0) >= 0 ? 'bull' : 'bear'}
        />
        <KpiTile span={4} {...plannedRiskReward(kpis)} />
      </PanelRow>
      <AfterPainting>
        {summary && (
          <PanelRow>
            <PnlBreakdownCard
              breakdown={aggregatePnlBreakdown(summary, trades, report, acctFilter)}
              sub={t(isThisYear ? 'journal.card.threeAnglesYtd' : 'journal.card.threeAngles')}
            />
            <PnlByTagCard {...groupProps} data={byTag} span={2} />
            <PnlByPlaybookCard {...groupProps} data={byPlaybook} span={2} />
          </PanelRow>
        )}
        {edge && lens && (
          <PlaybookEdgeCard
            agg={{ ...edge, avgR: edge.avg_r }}
            playbook={playbooks.find(({ id }) => id === lens.id)}
            label={lens.label}
            onClear={clearLens}
            span={8}
          />
        )}
        {acctFilter !== 'bot' && (
          <PeriodLog period="yearly" date={date} entries={inLens} data={data} choice={choice} onNav={onNav} />
        )}
      </AfterPainting>
    </>
  );
}
