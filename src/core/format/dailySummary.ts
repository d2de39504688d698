import { isObject } from '#base/jsonText';
import type { DayText, Percent } from '#records/units';
import { localeTag } from './localeTag';
import { noonOf } from './timeZone';

/** Results of one source of trades on a day. */
export interface SummaryTotals {
  readonly closed: number;
  readonly open: number;
  readonly total_pnl: number;
  readonly wins: number;
  readonly losses: number;
  readonly winrate: Percent;
}

/** Accepts only numbers. A text in a summary is a sign of another format. */
export const summaryFigure = (value: unknown): number | undefined =>
  typeof value === 'number' && Number.isFinite(value) ? value : undefined;

/** Reads all six figures. Null if one is missing, since half a summary would mislead. */
export function parseSummaryTotals(part: unknown): SummaryTotals | null {
  if (!isObject(part)) return null;
  const read = (name: keyof SummaryTotals) => summaryFigure(part[name]) ?? Number.NaN;
  const totals: SummaryTotals = {
    closed: read('closed'),
    open: read('open'),
    total_pnl: read('total_pnl'),
    wins: read('wins'),
    losses: read('losses'),
    winrate: read('winrate'),
  };
  return Object.values(totals).every(Number.isFinite) ? totals : null;
}

/** "01 Mar" */
export function formatSummaryDate(day: DayText | null | undefined): string | null {
  const options = { day: '2-digit', month: 'short', timeZone: 'UTC' } as const;
  return noonOf(day)?.toLocaleDateString(localeTag(), options) ?? null;
}
