import { isPositive } from '#base/isPositive';
import { roundDecimal } from '#base/roundDecimal';
import type { Percent } from '#records/units';
import { dealSteps } from './dealSteps';
import { priceShare } from './priceShare';

const MOST_ROWS = 10;
/** So small a part of a dollar is no reason to leave out an order. */
const CAP_TOLERANCE = 1e-9;

type Optional = number | null;

export interface DcaLadderParams {
  /** How many averaging orders are wanted. */
  readonly count?: Optional;
  /** How far the first one lies from the first buy, in percent. */
  readonly dev?: Optional;
  /** Each further gap is the one before times this. */
  readonly step?: Optional;
  /** Each further order is the one before times this. */
  readonly vol?: Optional;
  /** Margin of the first buy. */
  readonly base?: Optional;
  /** Margin of the first averaging order; that of the first buy when left out. */
  readonly soSize?: Optional;
  /** The whole ladder binds no more margin than this. */
  readonly cap?: Optional;
  readonly direction?: string | null;
  /** With "atr" distances are told in multiples of the ATR, for which it takes `atr` and `current`. */
  readonly devMode?: string;
  readonly stepMode?: string;
  readonly atr?: Optional;
  /** The price now. */
  readonly current?: Optional;
  readonly atrInitMult?: Optional;
  readonly atrStepMult?: Optional;
}

export interface DcaLadderRow {
  /** From 1 on. */
  readonly idx: number;
  /** How far it lies from the first buy; never negative, whatever the direction. */
  readonly devPct: Percent;
  readonly margin: number;
  /** All margin up to this order. */
  readonly cum: number;
}

export interface DcaLadder {
  readonly rows: readonly DcaLadderRow[];
  /** The margin that it takes when every order fills. */
  readonly modalMax: number;
  readonly base: number;
  /** How far the average price then lies from the first buy. */
  readonly avgDevPct: Percent;
  /** Fewer orders than were wanted. */
  readonly truncated: boolean;
  /** That is, because of `cap`. */
  readonly capTruncated: boolean;
}

/** The ATR in percent of the price; 0 while one of them is unknown. */
const atrPercent = ({ atr, current }: DcaLadderParams) =>
  isPositive(atr) && isPositive(current) ? (atr / current) * 100 : 0;

function firstDeviation(params: DcaLadderParams): number {
  const byAtr = params.devMode === 'atr' ? (params.atrInitMult ?? 0) * atrPercent(params) : 0;
  return byAtr > 0 ? byAtr : (params.dev ?? 0);
}

/** The distance between one order and the next. */
function gapsOf(params: DcaLadderParams, first: number): (index: number) => number {
  const added = (params.atrStepMult ?? 0) * atrPercent(params);
  const scale = params.step || 1;
  return params.stepMode === 'atr' ? (index) => first + index * added : (index) => first * scale ** index;
}

const toAmount = (value: Optional | undefined) => (isPositive(value) ? roundDecimal(value, 8) : 0);

/** When and with how much a DCA bot buys again while the price runs against it. Null when it doesn't. */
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
    // No price is that low.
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
