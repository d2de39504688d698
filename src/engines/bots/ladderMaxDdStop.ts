import type { Percent } from '#records/units';
import type { DcaLadder } from './buildDcaLadder';
import { dealSteps, lastStep } from './dealSteps';
import { signOf } from './priceShare';

export interface MaxDdStop {
  /** Where the brake ends the deal, as a share of the first buy's price. */
  readonly stopFrac: number;
  readonly fillsBeforeStop: number;
  /** It comes before the last averaging order. */
  readonly cutsLadder: boolean;
  /** The smallest whole percentage that lets all of them fill. */
  readonly needPct: Percent;
}

/** Where the brake on drawdown, told in percent of the margin, ends a deal that runs against its bot. */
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
