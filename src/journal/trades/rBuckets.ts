/*
 * Sorts trades into a fixed row of R ranges and works out the mean. The limits must rise and the
 * bar for unrated trades must stay last, because the search takes the first fit and the unrated
 * count is read from the end.
 */
import type { DatedTrade } from '#journal/figures/DatedTrade';

interface Bucket {
  readonly label: string;
  readonly tone: 'bull' | 'bear' | 'quiet' | 'warn';
  /** Exclusive upper limit in R. Undefined for trades without a planned risk. */
  readonly below: number | undefined;
}

/** Bars of the histogram, worst result first. */
const BUCKETS: readonly Bucket[] = [
  { label: '<−3R', tone: 'bear', below: -3 },
  { label: '−3R', tone: 'bear', below: -2 },
  { label: '−2R', tone: 'bear', below: -1 },
  { label: '−1R', tone: 'bear', below: -0.1 },
  { label: '0R', tone: 'quiet', below: 0.1 },
  { label: '+1R', tone: 'bull', below: 1 },
  { label: '+2R', tone: 'bull', below: 2 },
  { label: '+3R', tone: 'bull', below: 3 },
  { label: '>+3R', tone: 'bull', below: Number.POSITIVE_INFINITY },
  { label: 'Unrated', tone: 'warn', below: undefined },
];

interface Counted extends Bucket {
  readonly count: number;
}

export interface RResults {
  readonly buckets: readonly Counted[];
  readonly rated: number;
  readonly unrated: number;
  /** Mean R of the rated trades; 0 without any. */
  readonly average: number;
}

/** Counts trades by R multiple. */
export function countByR(entries: readonly DatedTrade[]): RResults {
  const counts = BUCKETS.map(() => 0);
  let sum = 0;
  for (const { trade } of entries) {
    const r = trade.r_multiple ?? undefined;
    // Limits are exclusive, so exactly −1 is not below −1 and lands in "−1R", and exactly 1 lands
    // in "+2R".
    const place = BUCKETS.findIndex(({ below }) => (r === undefined ? below === undefined : r < (below ?? 0)));
    counts[place] = (counts[place] ?? 0) + 1;
    // Unrated trades add 0 and are left out of the divisor too: 2, −1 and null give 1 / 2 = 0.5.
    sum += r ?? 0;
  }
  const unrated = counts.at(-1) ?? 0;
  const rated = entries.length - unrated;
  return {
    buckets: BUCKETS.map((bucket, index) => ({ ...bucket, count: counts[index] ?? 0 })),
    rated,
    unrated,
    average: rated > 0 ? sum / rated : 0,
  };
}
