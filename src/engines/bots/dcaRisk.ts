import { type Direction, type Fraction, type Percent, signOf } from '#records/units';
import type { BreakerValues } from './BreakerValues';
import { DCA_FEE_SIDE_PCT } from './botCosts';
import type { DcaLadder } from './buildDcaLadder';
import { dealSteps, lastStep } from './dealSteps';
import { type LiquidationWalk, ladderLiquidation } from './ladderLiquidation';
import { ladderMaxDdStop, type MaxDdStop } from './ladderMaxDdStop';
import { priceShare } from './priceShare';
import { worstCaseLoss } from './worstCaseLoss';

/** A price at which a planned bot would do something. */
export interface PlannedLevel {
  readonly price: number;
  /** Not translated. */
  readonly label: string;
  readonly kind: 'entry' | 'so' | 'avg' | 'tp' | 'sl' | 'liq' | 'maxdd';
}

/** An exit that comes before all averaging orders have filled. */
interface EarlyEnd {
  readonly by: 'stopLoss' | 'drawdown' | 'liquidation';
  readonly fills: number;
  readonly price: number | null;
  /** Whether the position is sold. Otherwise the bot only stops buying. */
  readonly sells: boolean;
}

/** Risk of a deal in which the price moves against the bot from the first buy on. */
export interface DcaRisk {
  readonly walk: LiquidationWalk | null;
  /** Distance to the liquidation in percent, and its price. */
  readonly liqPct: Percent | null;
  readonly liqPrice: number | null;
  readonly stop: MaxDdStop | null;
  /** Price of the stop loss. It is measured from the average price of the orders that have filled by then. */
  readonly slPrice: number | null;
  readonly earlyEnd: EarlyEnd | null;
  /** Largest possible loss. Null without an amount, or if nothing limits it. */
  readonly worstLossUsd: number | null;
  /** Fees for buying and selling all orders, in percent and in dollars. */
  readonly feePct: Percent;
  readonly feeUsd: number;
  /** Whether fees take a tenth of the target or more. */
  readonly isThin: boolean;
}

interface Planned {
  /** Margin of a buy; 0 while it is invalid. */
  readonly perBuy: number;
  /** Whether scheduled buys or signals add to an open deal, until the capital lock is used up. */
  readonly keepsBuying: boolean;
  /** Ladder with the orders that the capital lock can pay for. */
  readonly funded: DcaLadder | null;
  /** The same after a first buy of the usual size, if `funded` begins with a larger one. */
  readonly afterUsualBuy?: DcaLadder | null;
  readonly price: number | null;
  readonly direction: Direction;
  readonly leverage: number;
  readonly mmr: Fraction | undefined;
  readonly brakes: BreakerValues;
  readonly takeProfit: Percent | null;
  readonly stopLoss: Percent | null;
}

/** Fees for buying and selling. */
const FEE_PCT: Percent = 2 * Number(DCA_FEE_SIDE_PCT);
/** A target of up to this many times the fees is thin. */
const THIN = 10;

/** Price of the stop loss as a share of the first buy's price, and the number of averaging orders filled before it. */
function hardStopOf({ funded, direction, stopLoss }: Planned) {
  if (!(Number(stopLoss) > 0)) return null;
  const share = priceShare(Number(stopLoss), direction);
  const last = lastStep(dealSteps(funded?.base || 1, funded?.rows ?? [], direction), share, direction);
  return last ? { at: last.average * share, fills: last.fills } : null;
}

function earlyEndOf(
  { funded, price, direction, brakes: { maxDDAction } }: Planned,
  hardStop: ReturnType<typeof hardStopOf>,
  { walk, stop }: Pick<DcaRisk, 'walk' | 'stop'>,
): EarlyEnd | null {
  const ends = [
    hardStop && ({ ...hardStop, by: 'stopLoss', sells: true } as const),
    stop &&
      maxDDAction !== 'off' &&
      ({ at: stop.stopFrac, fills: stop.fillsBeforeStop, by: 'drawdown', sells: maxDDAction === 'close' } as const),
    walk && ({ at: walk.liqFrac, fills: walk.fillsBeforeLiq, by: 'liquidation', sells: true } as const),
  ];
  // The price reaches the nearest exit first.
  const [first] = ends.filter((end) => !!end).sort((one, other) => signOf(direction) * (other.at - one.at));
  if (!first || !funded || first.fills >= funded.rows.length) return null;
  const { at, ...end } = first;
  return { ...end, price: price && price * at };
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

/** The stop loss that limits the loss of a deal. A brake that cancels all orders before it is reached cancels it too. */
function lastingStop({ brakes: { maxDD, maxDDAction }, stopLoss, leverage }: Planned): Percent {
  const isCancelled = maxDDAction === 'cancel' && Number(maxDD) > 0 && Number(stopLoss) * leverage >= Number(maxDD);
  return isCancelled ? 0 : (stopLoss ?? 0);
}

/** Loss of a deal that has used its whole capital lock, fees included. Null without a lock. */
function lossOfLock(planned: Planned): number | null {
  const { capLock, maxDD, maxDDAction } = planned.brakes;
  if (!(capLock > 0)) return null;
  const shares = [maxDDAction === 'close' ? Number(maxDD) : 0, Number(lastingStop(planned)) * planned.leverage];
  const losses = shares.filter((share) => share > 0).map((share) => share + FEE_PCT * planned.leverage);
  return (capLock * Math.min(100, ...losses)) / 100;
}

export function dcaRisk(planned: Planned): { readonly risk: DcaRisk; readonly levels: readonly PlannedLevel[] } {
  const { perBuy, keepsBuying, funded, price, direction, leverage, mmr, brakes, takeProfit } = planned;
  const walk = ladderLiquidation(funded, leverage, mmr, direction);
  const stop = funded?.rows.length ? ladderMaxDdStop(funded, leverage, brakes.maxDD, direction) : null;
  const hardStop = hardStopOf(planned);
  const lossOf = (ladder: DcaLadder | null = null) =>
    worstCaseLoss({
      ladder,
      leverage,
      maxddPct: brakes.maxDD,
      maxddAction: brakes.maxDDAction,
      stopLossPct: lastingStop(planned),
      mmr,
      direction,
    });
  // After a smaller first buy, more averaging orders may fill before the drawdown brake.
  const ofLadder = Math.max(lossOf(funded), lossOf(planned.afterUsualBuy));
  const ofLock = lossOfLock(planned);
  const worstLoss = funded && !keepsBuying ? ofLadder : ofLock && Math.max(ofLadder, ofLock);
  const target = Number(takeProfit);
  const risk: DcaRisk = {
    walk,
    liqPct: walk && Math.max(0, signOf(direction) * (1 - walk.liqFrac) * 100),
    liqPrice: walk && price && price * walk.liqFrac,
    stop,
    slPrice: hardStop && price && price * hardStop.at,
    earlyEnd: earlyEndOf(planned, hardStop, { walk, stop }),
    worstLossUsd: perBuy > 0 ? worstLoss : null,
    feePct: FEE_PCT,
    feeUsd: (FEE_PCT / 100) * (funded?.modalMax ?? 0) * leverage,
    isThin: target > 0 && target <= FEE_PCT * THIN,
  };
  return { risk, levels: levelsOf(planned, risk) };
}
