import type { Percent } from '#records/units';

export interface MonthFigures {
  /** As it is shown. */
  readonly month: string;
  /** Null in a month without trades. */
  readonly pnl: number | null;
  readonly trades?: number;
  /** The win rate. */
  readonly wr?: Percent | null;
}
