/*
 * Puts together the row of key figures for one period and account filter. The tile builders supply
 * the contents, and this code adds what depends on the period: labels, since-texts and the
 * approximate mark. The drawdown is read straight from the summary and not from the calculated
 * figures, so it has a function of its own.
 */
import { writeNumber } from '#core/format/writeNumber';
import { translate } from '#i18n/catalogue';
import type { Kpi } from '#journal/charts/KpiTile';
import type { JournalAccountFilter } from '#journal/figures/accountFilter';
import type { JournalKpis } from '#journal/figures/computeJournalKpis';
import type { JournalPeriod } from '#journal/figures/days';
import type { JournalSummary } from '#records/journal';
import * as kpi from './kpis';

/**
 * Expects the drawdown as a positive number and only writes the sign: 3.5 gets the minus in front
 * here.
 */
const minusPercent = (percent: number) => `−${writeNumber(percent, 2)}%`;

function drawdownOf(summary: JournalSummary, period: JournalPeriod, filter: JournalAccountFilter): Kpi {
  const isDay = period === 'daily';
  const { pct_tracked_from: tracked, max_dd_since: since } = summary;
  const told = isDay ? summary.max_dd_intraday : summary.max_drawdown_pct;
  // The drawdown is known for the whole account only.
  const percent = filter === 'all' ? (told ?? null) : null;
  // All time has a subtitle even when the percentage is withheld by the filter.
  const allTimeSub = since ? kpi.sinceDate(since) : translate('journal.kpi.sinceRegistered');
  // The date tells since when the percentage is tracked, so it is dropped when there is no
  // percentage to show.
  const periodSub = percent !== null && tracked ? kpi.sinceDate(tracked) : undefined;
  return kpi.drawdown({
    label: translate(isDay ? 'journal.kpi.maxDdIntraday' : 'journal.kpi.maxDrawdown'),
    percent,
    // A day carries the minus sign even at 0. In the other periods 0 is written without one.
    write: (number) => (isDay || number > 0 ? minusPercent(number) : `${writeNumber(number, 2)}%`),
    sub: period === 'all-time' ? allTimeSub : periodSub,
  });
}

/** Key figures above a day, a week, a month and all time. */
export function periodKpis(
  kpis: JournalKpis,
  summary: JournalSummary,
  period: JournalPeriod,
  filter: JournalAccountFilter,
): readonly Kpi[] {
  const isAllTime = period === 'all-time';
  const name = translate('journal.kpi.netPnl');
  // The result is marked approximate only if bots can be part of it, which the 'manual' filter
  // rules out. The summary's flag may be missing, and only an explicit true counts.
  return [
    kpi.netPnl(kpis, {
      label: isAllTime ? `${name} · ${translate('journal.kpi.sinceRegistered')}` : name,
      since: summary.pct_tracked_from,
      sinceText: isAllTime ? 'journal.kpi.pctSinceTracked' : 'journal.kpi.pctSince',
      isApprox: summary.bot_pnl_approx === true && filter !== 'manual',
    }),
    kpi.winRate(kpis),
    kpi.plannedRiskReward(kpis),
    kpi.holdTime(kpis),
    kpi.profitFactor(kpis),
    kpi.expectancy(kpis, period === 'daily'),
    kpi.averageWinAndLoss(kpis),
    drawdownOf(summary, period, filter),
  ];
}
