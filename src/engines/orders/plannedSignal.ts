import { positiveOrNull } from '#base/positiveOrNull';
import { roundDecimal } from '#base/roundDecimal';
import type { ManualSignalRequest, SignalPreviewRequest } from '#records/signals';
import { type Direction, signOf, toDecimalText, toTradeSide } from '#records/units';
import { closedAtTarget } from './closedAtTarget';
import { entryPriceDecimals } from './entryPriceDecimals';
import { firstReached } from './firstReached';
import { whyUnclear } from './isUnclearPrice';
import type { OrderTerms } from './OrderTerms';
import { parseStrictDecimal } from './parseStrictDecimal';
import { passedExit } from './passedExit';
import type { Entry } from './plannedEntry';
import type { PlannedOrder } from './plannedOrder';
import type { Reason } from './refusalOf';
import type { SignalForm } from './SignalForm';
import { type SignalLevels, signalLevels } from './signalLevels';

/**
 * A signal as it would be sent now. Button, confirmation, chart lines and request all read this one record, so that
 * nobody confirms one thing and sends another.
 */
export interface PlannedSignal extends SignalLevels {
  /** The range, if the signal waits in all of it. */
  readonly zone: readonly [low: number, high: number] | null;
  readonly isSplit: boolean;
  /** Null if the signal can't be sent; `refusal` has the reason. */
  readonly request: ManualSignalRequest | null;
  /** Request for the service's preview. */
  readonly question: SignalPreviewRequest | null;
  readonly refusal: Reason | null;
  /** Reward to risk of the nearest target. Targets on the wrong side don't count. */
  readonly leastReward: number | null;
  /** Profit if all targets are reached. */
  readonly rewardUsd: number | null;
}

/**
 * Refuses a stop between the prices at which the position may open. Close to its stop, the position would become very
 * large; beyond the stop, it must not open at all.
 */
function stopAmongStarts(dir: Direction, [low, high]: readonly [number, number], stop: number): Reason | null {
  const isLong = dir === 'long';
  if (isLong ? stop < low : stop > high) return null;
  const last = isLong ? low : high;
  return {
    key: isLong ? 'orderPanel.signalSlLong' : 'orderPanel.signalSlShort',
    values: { price: toDecimalText(roundDecimal(last, entryPriceDecimals(last))) },
  };
}

function refusalOf(
  { dir, signalKind }: SignalForm,
  { entry, start, starts, stop, targets, unclear }: SignalLevels,
): Reason | null {
  if (unclear !== null) return whyUnclear(unclear.text, unclear.near);
  if (entry === null) return { key: 'orderPanel.signalNeedsEntry' };
  if (stop === null) return { key: 'orderPanel.valNoSl' };
  if (dir === 'long' && stop >= entry) return { key: 'orderPanel.valSlDirLong' };
  if (dir === 'short' && stop <= entry) return { key: 'orderPanel.valSlDirShort' };
  if (start === null || starts === null) return { key: 'orderPanel.valNoPrice' };
  if (targets.length === 0) return { key: 'orderPanel.signalNeedsTarget' };
  return signalKind === 'oneshot' ? passedExit(dir, start, { stop, targets }) : stopAmongStarts(dir, starts, stop);
}

/** The trade that a signal would become; null until its prices are typed. */
export function entryOfSignal({ dir, signalKind }: SignalForm, { start, starts, stop }: SignalLevels): Entry | null {
  if (start === null || starts === null || stop === null || start === stop) return null;
  return {
    isNow: signalKind === 'oneshot',
    direction: dir,
    entry: start,
    stop,
    farthest: firstReached(dir, ...starts),
  };
}

/** `order` is the plan of `entryOfSignal`. */
export function plannedSignal(
  form: SignalForm,
  symbol: string,
  order: Pick<PlannedOrder, 'leverage' | 'roundedQty' | 'wholeQty' | 'step' | 'refusal'>,
  { waitsFor }: Pick<OrderTerms, 'waitsFor'>,
  livePrice: number,
): PlannedSignal {
  const levels = signalLevels(form, livePrice);
  const { range, entry, start, stop, targets } = levels;
  const isPending = form.signalKind === 'pending';
  const zone = isPending && form.sigRangeMode === 'zona' ? range : null;
  const isSplit = isPending && range !== null && form.sigRangeMode === 'split';
  const own = waitsFor ? { key: waitsFor } : refusalOf(form, levels);
  // There may be more money once the price of a waiting signal comes.
  const refusal = own ?? (isPending ? null : order.refusal);

  const side = signOf(form.dir);
  const gains = targets
    .map((target) => (start === null ? 0 : (target - start) * side))
    .filter((gain) => gain > 0)
    .sort((a, b) => a - b);
  const [least] = gains;
  // The targets close a position that was held before as well, so their shares follow from the whole.
  let left = order.wholeQty;
  let earned = 0;
  for (const [index, gain] of gains.entries()) {
    const closed = closedAtTarget(left, gains.length - index, order.step);
    earned += (closed * gain * order.roundedQty) / order.wholeQty;
    left -= closed;
  }

  function bandOf(): Partial<SignalPreviewRequest> {
    if (!isPending) return {};
    if (zone) return { band_mode: 'limit_zone', zone_low_override: zone[0], zone_high_override: zone[1] };
    if (form.signalBand === 'limit') return { band_mode: 'limit_zone' };
    const tolerance = parseStrictDecimal(form.sigTolerance);
    return { band_mode: 'symmetric', ...(tolerance !== null && { tolerance_pct: tolerance }) };
  }
  const question: SignalPreviewRequest | null =
    refusal || entry === null || stop === null
      ? null
      : {
          mode: isPending ? 'pending' : 'one-shot',
          symbol,
          direction: toTradeSide(form.dir),
          entry,
          sl: stop,
          tps: targets,
          ...bandOf(),
        };
  return Object.freeze<PlannedSignal>({
    ...levels,
    zone,
    isSplit,
    request: question && {
      ...question,
      leverage: order.leverage,
      ...(isPending && {
        tf: form.signalTF,
        // Orders at the middle or the ends of a range wait for the price itself, not for a wick.
        wick_filter: form.signalWick && (range === null || zone !== null),
        ...(isSplit && { split_entries: range }),
        expire_hours: form.signalExpire,
      }),
    },
    question,
    refusal,
    leastReward: least === undefined || start === null || stop === null ? null : least / Math.abs(start - stop),
    rewardUsd: positiveOrNull(earned),
  });
}
