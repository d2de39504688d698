import type { Direction, Fraction, Percent } from '#records/units';
import type { BreakerValues } from './BreakerValues';
import { DCA_FEE_SIDE_PCT } from './botCosts';
import type { DcaLadder } from './buildDcaLadder';
import { dealSteps, lastStep } from './dealSteps';
import { type LiquidationWalk, ladderLiquidation } from './ladderLiquidation';
import { ladderMaxDdStop, type MaxDdStop } from './ladderMaxDdStop';
import { comesFirst, priceShare, signOf } from './priceShare';
import { worstCaseLoss } from './worstCaseLoss';

/** A price at which a planned bot would do something. */
export interface PlannedLevel {
  readonly price: number;
  /** The same in every language. */
  readonly label: string;
  readonly kind: 'entry' | 'so' | 'avg' | 'tp' | 'sl' | 'liq' | 'maxdd';
}

/** What ends a deal before all of its averaging orders have filled. */
interface EarlyEnd {
  readonly by: 'stopLoss' | 'liquidation';
  readonly fills: number;
  readonly price: number | null;
}

/** What a deal may come to that runs against its bot from the first buy on. */
export interface DcaRisk {
  readonly walk: LiquidationWalk | null;
  /** How far off it is liquidated, and where. */
  readonly liqPct: Percent | null;
  readonly liqPrice: number | null;
  readonly stop: MaxDdStop | null;
  /** Where the stop loss ends it, which counts from the average of what has been bought until then. */
  readonly slPrice: number | null;
  readonly earlyEnd: EarlyEnd | null;
  readonly worstLossUsd: number | null;
  /** What all orders cost there and back, and that in dollars. */
  readonly feePct: Percent;
  readonly feeUsd: number;
  /** Fees take a tenth of what a deal earns, or more. */
  readonly isThin: boolean;
}

interface Planned {
  /** With the orders that the capital lock pays for. */
  readonly funded: DcaLadder | null;
  readonly price: number | null;
  readonly direction: Direction;
  readonly leverage: number;
  readonly mmr: Fraction | undefined;
  readonly brakes: BreakerValues;
  readonly takeProfit: Percent | null;
  readonly stopLoss: Percent | null;
}

/** A target of so many times the fees, or less, is thin. */
const THIN = 10;

/** Where the stop loss ends the deal, as a share of the first buy's price, and after how many averaging orders. */
function hardStopOf({ funded, direction, stopLoss }: Planned) {
  if (!(Number(stopLoss) > 0)) return null;
  const share = priceShare(Number(stopLoss), direction);
  const last = lastStep(dealSteps(funded?.base || 1, funded?.rows ?? [], direction), share, direction);
  return last ? { at: last.average * share, fills: last.fills, cutsLadder: last.next !== null } : null;
}

function earlyEndOf(planned: Planned, hardStop: ReturnType<typeof hardStopOf>, walk: LiquidationWalk | null) {
  const { price, direction } = planned;
  const isStopped = hardStop?.cutsLadder && !(walk && comesFirst(walk.liqFrac, hardStop.at, direction));
  if (isStopped) return { by: 'stopLoss', fills: hardStop.fills, price: price && price * hardStop.at } as const;
  if (!walk?.liqBeforeFullFill) return null;
  return { by: 'liquidation', fills: walk.fillsBeforeLiq, price: price && price * walk.liqFrac } as const;
}

function levelsOf(planned: Planned, { walk, stop, slPrice }: DcaRisk): readonly PlannedLevel[] {
  const { funded, price, direction, brakes } = planned;
  if (price === null) return [];
  const takeProfit = Number(planned.takeProfit);
  const average = price * priceShare(funded?.avgDevPct ?? 0, direction);
  const levels: (PlannedLevel | false | null)[] = [
    takeProfit > 0 && { price: price * priceShare(-takeProfit, direction), label: 'TP', kind: 'tp' },
    { price, label: 'Entry', kind: 'entry' },
    average !== price && { price: average, label: 'Avg', kind: 'avg' },
    ...(funded?.rows ?? []).map(
      ({ idx, devPct }): PlannedLevel => ({
        price: price * priceShare(devPct, direction),
        label: `Avg ${idx}`,
        kind: 'so',
      }),
    ),
    slPrice !== null && { price: slPrice, label: 'SL', kind: 'sl' },
    walk && { price: price * walk.liqFrac, label: 'Liq', kind: 'liq' },
    stop !== null &&
      brakes.maxDDAction === 'close' &&
      stop.cutsLadder &&
      stop.stopFrac > 0 && { price: price * stop.stopFrac, label: 'Max DD', kind: 'maxdd' },
  ];
  return levels.filter((level) => !!level);
}

export function dcaRisk(planned: Planned): { readonly risk: DcaRisk; readonly levels: readonly PlannedLevel[] } {
  const { funded, price, direction, leverage, mmr, brakes, takeProfit } = planned;
  const walk = ladderLiquidation(funded, leverage, mmr, direction);
  const stop = funded?.rows.length ? ladderMaxDdStop(funded, leverage, brakes.maxDD, direction) : null;
  const hardStop = hardStopOf(planned);
  const worst = worstCaseLoss({
    ladder: funded,
    leverage,
    maxddPct: brakes.maxDD,
    maxddAction: brakes.maxDDAction,
    mmr,
    direction,
  });
  const feePct = 2 * Number(DCA_FEE_SIDE_PCT);
  const target = Number(takeProfit);
  const risk: DcaRisk = {
    walk,
    liqPct: walk && Math.max(0, signOf(direction) * (1 - walk.liqFrac) * 100),
    liqPrice: walk && price && price * walk.liqFrac,
    stop,
    slPrice: hardStop && price && price * hardStop.at,
    earlyEnd: earlyEndOf(planned, hardStop, walk),
    worstLossUsd: worst?.lossUsd ?? null,
    feePct,
    feeUsd: (feePct / 100) * (funded?.modalMax ?? 0) * leverage,
    isThin: target > 0 && target <= feePct * THIN,
  };
  return { risk, levels: levelsOf(planned, risk) };
}
