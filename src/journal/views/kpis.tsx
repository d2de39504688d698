/*
 * Turns calculated figures into the label, value, tone and subtitle of key-figure tiles. The
 * builders take what they need from JournalKpis and return plain objects, and callers choose which
 * to show and in what order. Drawdown differs: its percentage, label and way of writing come from
 * the caller, since they depend on the period. Texts come from translate and not from a hook, so
 * the builders can be called outside components.
 */
import { formatDecimals } from '#core/format/decimals';
import { formatDurationMinutes } from '#core/format/durations';
import { formatSignedUsd } from '#core/format/signedUsd';
import { formatUsd } from '#core/format/usd';
import { MISSING, showFigure } from '#core/format/writeNumber';
import { translate } from '#i18n/catalogue';
import type { Kpi } from '#journal/charts/KpiTile';
import { WinRateRing } from '#journal/charts/WinRateRing';
import type { JournalKpis } from '#journal/figures/computeJournalKpis';
import { formatShortDate } from '#journal/figures/days';
import { formatRiskReward, formatTradePercent } from '#journal/figures/resultTexts';
import type { DayText, Percent } from '#records/units';
import type { Tone } from '#ui/tone';

/**
 * Zero counts as a gain, so 0 gives 'bull'. Null has to be dealt with before the call.
 */
const toneOf = (result: number) => (result >= 0 ? 'bull' : 'bear');

/** "since 2 Mar" */
export const sinceDate = (day: DayText, text = 'journal.kpi.pctSince') =>
  translate(text, { date: formatShortDate(day) });

interface NetPnl {
  readonly label: string;
  /** First day with tracked percentages; `sinceText` is the key of the text that says so. */
  readonly since?: DayText | null | undefined;
  readonly sinceText?: string;
  /**
   * Puts "≈ " before the amount and adds a tip that explains it; the percentage below is not
   * marked.
   */
  readonly isApprox: boolean;
}

/**
 * A missing since leaves date empty, and filter(Boolean) then drops it so that no separator trails
 * the percentage. If pnlPct is null, the subtitle is MISSING without a tone, even when a date is
 * known. An undefined sinceText falls back to the default text of sinceDate.
 */
export function netPnl({ pnl, pnlPct }: JournalKpis, { label, since, sinceText, isApprox }: NetPnl): Kpi {
  const date = since && sinceDate(since, sinceText);
  return {
    label,
    value: (isApprox ? '≈ ' : '') + formatSignedUsd(pnl),
    tone: toneOf(pnl),
    title: isApprox ? translate('journal.kpi.approxTip') : undefined,
    sub: pnlPct === null ? MISSING : [formatTradePercent(pnlPct), date].filter(Boolean).join(' · '),
    subTone: pnlPct === null ? undefined : toneOf(pnlPct),
  };
}

/**
 * The rate is already a percentage and is not rounded here: 66.67 is written as 66.67%.
 */
export const winRate = ({ winRate: rate, wins, losses, tradesTotal }: JournalKpis): Kpi => ({
  label: translate('journal.kpi.winRate'),
  value: showFigure(rate, (number) => `${number}%`),
  sub: translate('journal.kpi.winRateSub', { wins, losses, total: tradesTotal }),
  accessory: <WinRateRing pct={rate} />,
});

/**
 * YearPanels spreads this result into a KpiTile, so whatever is returned here must also be valid
 * as props of that tile.
 */
export const plannedRiskReward = ({ avgRR, best, worst }: JournalKpis): Kpi => ({
  label: translate('journal.kpi.avgRrPlan'),
  info: translate('journal.kpi.avgRrInfo'),
  value: formatRiskReward(avgRR),
  sub: translate('journal.kpi.bestWorstSub', { best: formatSignedUsd(best), worst: formatSignedUsd(worst) }),
});

export const holdTime = ({ holdTimeMin }: JournalKpis): Kpi => ({
  label: translate('journal.kpi.holdTime'),
  info: translate('journal.kpi.holdTimeInfo'),
  value: formatDurationMinutes(holdTimeMin),
});

/**
 * The tone turns at 1, where gross win and gross loss are equal: 1.5 leaves 0.5 and is 'bull',
 * 0.75 leaves −0.25 and is 'bear', and exactly 1 is 'bull'. Without a factor there is no tone. The
 * subtitle needs both gross amounts, so one null is enough for the fallback text.
 */
export const profitFactor = ({ profitFactor: factor, grossWin, grossLoss }: JournalKpis): Kpi => ({
  label: translate('journal.kpi.profitFactor'),
  info: translate('journal.kpi.profitFactorInfo'),
  value: formatDecimals(factor),
  tone: factor === null ? undefined : toneOf(factor - 1),
  sub:
    grossWin === null || grossLoss === null
      ? translate('journal.kpi.grossFallback')
      : translate('journal.kpi.grossSub', { win: formatUsd(grossWin), loss: formatUsd(grossLoss) }),
});

/**
 * The amount is tested for truth, so 0 has no tone, just like null. This differs from the net
 * result, where 0 is 'bull'.
 */
export const expectancy = ({ expectancy: amount }: JournalKpis, isDay = false): Kpi => ({
  label: translate('journal.kpi.expectancy'),
  info: translate('journal.kpi.expectancyInfo'),
  value: formatSignedUsd(amount),
  tone: amount ? toneOf(amount) : undefined,
  sub: translate(isDay ? 'journal.kpi.expectancySubDaily' : 'journal.kpi.expectancySub'),
});

/**
 * One MISSING stands for the pair only when both averages are null. If a single one is, both
 * halves are still written.
 */
export const averageWinAndLoss = ({ avgWin, avgLoss }: JournalKpis): Kpi => ({
  label: translate('journal.kpi.avgWinLoss'),
  info: translate('journal.kpi.avgWinLossInfo'),
  value: avgWin === null && avgLoss === null ? MISSING : `${formatSignedUsd(avgWin)} / ${formatSignedUsd(avgLoss)}`,
  sub: translate('journal.kpi.avgWinLossSub'),
});

interface Drawdown {
  readonly label: string;
  readonly percent: Percent | null;
  readonly write: (percent: Percent) => string;
  readonly tone?: Tone;
  readonly sub?: string | undefined;
}

/**
 * The default tone reads percent, so percent must stay ahead of it in the pattern. Above 0 it is
 * 'bear'; 0 and null have none. A caller's own tone replaces it.
 */
export const drawdown = ({
  label,
  percent,
  write,
  tone = (percent ?? 0) > 0 ? 'bear' : undefined,
  sub,
}: Drawdown): Kpi => ({
  label,
  info: translate('journal.kpi.maxDdInfo'),
  value: showFigure(percent, write),
  tone,
  sub,
});
