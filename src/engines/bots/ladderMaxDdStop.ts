import { type Percent, signOf } from '#records/units';
import type { DcaLadder } from './buildDcaLadder';
import { dealSteps, lastStep } from './dealSteps';

export interface MaxDdStop {
  /** Price at which the drawdown brake ends the deal, as a share of the first buy's price. */
  readonly stopFrac: number;
  readonly fillsBeforeStop: number;
  /** Whether that comes before the last averaging order. */
  readonly cutsLadder: boolean;
  /** Smallest whole percentage that lets all orders fill. */
  readonly needPct: Percent;
}

/** Where the drawdown brake, in percent of the margin, ends a deal that moves against the bot. */
export function ladderMaxDdStop(
  ladder: DcaLadder | null,
  leverage: number,
  maxDdPct: Percent,
  direction?: string | null,
): MaxDdStop | null {
  if (!(leverage > 0 && Number(maxDdPct) > 0)) return null;
  const steps = dealSteps(ladder?.base || 1, ladder?.rows ?? [], direction);
  const stopPerAverage = 1 - (signOf(direction) * Number(maxDdPct)) / 100 / leverage;
  const last = lastStep(steps, stopPerAverage, direction);
  const gaps = steps.map(({ average, next }) => (next === null ? 0 : Math.abs(1 - next / average)));
  return last
    ? {
        stopFrac: last.average * stopPerAverage,
        fillsBeforeStop: last.fills,
        cutsLadder: last.next !== null,
        needPct: Math.ceil(Math.max(...gaps) * leverage * 100),
      }
    : null;
}
