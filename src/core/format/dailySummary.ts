import { isObject } from '#base/jsonText';
import type { DayText, Percent } from '#records/units';
import { localeTag } from './localeTag';
import { noonOf } from './timeZone';

/** What one source of trades did on a day. */
export interface SummaryTotals {
  readonly closed: number;
  readonly open: number;
  readonly total_pnl: number;
  readonly wins: number;
  readonly losses: number;
  readonly winrate: Percent;
}

/** In a summary a number is a number: a text is a sign of another format. */
export const summaryFigure = (value: unknown): number | undefined =>
  typeof value === 'number' && Number.isFinite(value) ? value : undefined;

/** All six figures, or null: half a summary would mislead. */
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
