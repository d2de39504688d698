import { isPositive } from '#base/isPositive';
import { roundDecimal } from '#base/roundDecimal';
import type { Percent } from '#records/units';
import { dealSteps } from './dealSteps';
import { priceShare } from './priceShare';

const MOST_ROWS = 10;
/** A rounding error below this, in dollars, must not remove an order. */
const CAP_TOLERANCE = 1e-9;

type Optional = number | null;

export interface DcaLadderParams {
  /** Number of averaging orders. */
  readonly count?: Optional;
  /** Distance of the first one from the first buy, in percent. */
  readonly dev?: Optional;
  /** Factor from one gap to the next. */
  readonly step?: Optional;
  /** Factor from one order's size to the next. */
  readonly vol?: Optional;
  /** Margin of the first buy. */
  readonly base?: Optional;
  /** Margin of the first averaging order; that of the first buy if missing. */
  readonly soSize?: Optional;
  /** Limit for the margin of the whole ladder. */
  readonly cap?: Optional;
  readonly direction?: string | null;
  /** With "atr", distances are multiples of the ATR. This needs `atr` and `current`. */
  readonly devMode?: string;
  readonly stepMode?: string;
  readonly atr?: Optional;
  /** Current price. */
  readonly current?: Optional;
  readonly atrInitMult?: Optional;
  readonly atrStepMult?: Optional;
}

export interface DcaLadderRow {
  /** Counts from 1. */
  readonly idx: number;
  /** Distance from the first buy, positive in both directions. */
  readonly devPct: Percent;
  readonly margin: number;
  /** Margin of the first buy and of all orders up to this one. */
  readonly cum: number;
}

export interface DcaLadder {
  readonly rows: readonly DcaLadderRow[];
  /** Margin if every order fills. */
  readonly modalMax: number;
  readonly base: number;
  /** Distance of the average price from the first buy if every order fills. */
  readonly avgDevPct: Percent;
  /** Whether orders were left out, because of `cap` or because their price would not be above 0. */
  readonly truncated: boolean;
  /** Whether `cap` was the reason. */
  readonly capTruncated: boolean;
}

/** The ATR in percent of the price; 0 while one of them is unknown. */
const atrPercent = ({ atr, current }: DcaLadderParams) =>
  isPositive(atr) && isPositive(current) ? (atr / current) * 100 : 0;

function firstDeviation(params: DcaLadderParams): number {
  const byAtr = params.devMode === 'atr' ? (params.atrInitMult ?? 0) * atrPercent(params) : 0;
  return byAtr > 0 ? byAtr : (params.dev ?? 0);
}

/** Gives the distance between one order and the next, by index. */
function gapsOf(params: DcaLadderParams, first: number): (index: number) => number {
  const added = (params.atrStepMult ?? 0) * atrPercent(params);
  const scale = params.step || 1;
  return params.stepMode === 'atr' ? (index) => first + index * added : (index) => first * scale ** index;
}

const toAmount = (value: Optional | undefined) => (isPositive(value) ? roundDecimal(value, 8) : 0);

/**
 * The averaging orders of a DCA bot: when and how much it buys again while the price moves against it. Null if it has
 * none.
 */
export function buildDcaLadder(params: DcaLadderParams): DcaLadder | null {
  const first = firstDeviation(params);
  const wanted = Math.min(params.count ?? 0, MOST_ROWS);
  if (!(wanted > 0 && first > 0)) return null;

  const base = toAmount(params.base);
  const soSize = toAmount(params.soSize) || base;
  const volume = Math.min(3, Math.max(1, params.vol || 1));
  const gapAt = gapsOf(params, first);

  const rows: DcaLadderRow[] = [];
  let [devPct, cum, capTruncated] = [0, base, false];
  for (let index = 0; index < wanted; index++) {
    devPct += gapAt(index);
    // No price falls that low.
    if (priceShare(devPct, params.direction) <= 0) break;
    const margin = soSize * volume ** index;
    capTruncated = isPositive(params.cap) && cum + margin > params.cap + CAP_TOLERANCE;
    if (capTruncated) break;
    cum += margin;
    rows.push({ idx: index + 1, devPct, margin, cum });
  }

  return {
    rows,
    modalMax: cum,
    base,
    avgDevPct: Math.abs(1 - (dealSteps(base, rows, params.direction).at(-1)?.average ?? 1)) * 100,
    truncated: rows.length < wanted,
    capTruncated,
  };
}
