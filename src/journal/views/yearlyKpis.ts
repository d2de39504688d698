/*
 * Builds the tiles above a year of the journal, in their display order. The results of trades come
 * from `kpis`, which the caller has computed, while drawdown and streaks are read straight from
 * the heatmap. The summary may be absent: it only adds to the approximation flag and is asked
 * first for the start date.
 */
import { showFigure, writeNumber } from '#core/format/writeNumber';
import { translate } from '#i18n/catalogue';
import type { Kpi } from '#journal/charts/KpiTile';
import type { JournalAccountFilter } from '#journal/figures/accountFilter';
import type { JournalKpis } from '#journal/figures/computeJournalKpis';
import type { JournalHeatmap, JournalSummary } from '#records/journal';
import * as kpi from './kpis';

interface Year {
  readonly heatmap: JournalHeatmap;
  readonly summary: JournalSummary | undefined;
  readonly filter: JournalAccountFilter;
  readonly isThisYear: boolean;
}

/** Key figures above a year. Drawdown and streaks are known for the whole account only. */
export function yearlyKpis(kpis: JournalKpis, { heatmap, summary, filter, isThisYear }: Year): readonly Kpi[] {
  // One approximate source is enough to mark the net result, but under the `manual` filter neither
  // flag counts.
  const isApprox = Boolean(heatmap.bot_pnl_approx || summary?.bot_pnl_approx) && filter !== 'manual';
  const since = summary?.pct_tracked_from ?? heatmap.pct_tracked_from;
  // Any filter but `all` reads from an empty object, so all three values are undefined and the
  // drawdown tile gets null.
  const {
    max_drawdown_pct: deepest,
    longest_winning_streak: winning,
    longest_losing_streak: losing,
  } = filter === 'all' ? heatmap : {};
  // Zero is a number too, so a year without drawdown keeps its start date.
  const isFalling = typeof deepest === 'number';
  return [
    kpi.netPnl(kpis, {
      label: translate(isThisYear ? 'journal.kpi.netPnlYtd' : 'journal.kpi.netPnl'),
      since,
      isApprox,
    }),
    kpi.winRate(kpis),
    kpi.plannedRiskReward(kpis),
    kpi.profitFactor(kpis),
    kpi.expectancy(kpis),
    kpi.averageWinAndLoss(kpis),
    kpi.drawdown({
      label: translate('journal.kpi.maxDrawdown'),
      percent: deepest ?? null,
      write: (percent) => `−${writeNumber(percent, 1)}%`,
      tone: 'warn',
      sub: isFalling && since ? kpi.sinceDate(since) : undefined,
    }),
    {
      label: translate('journal.kpi.streak'),
      value: showFigure(winning, String),
      sub: filter === 'all' ? translate('journal.kpi.streakSub', { count: losing ?? 0 }) : undefined,
    },
  ];
}
