import { isPositive } from '#base/isPositive';
import { positiveOrNull } from '#base/positiveOrNull';
import { roundDecimal } from '#base/roundDecimal';
import type { TypedNumber } from '#base/TypedNumber';
import { signOf } from '#records/units';
import { entryPriceDecimals } from './entryPriceDecimals';
import { rewardRiskRatio } from './rewardRiskRatio';
import type { StopChoice, TargetChoice, TradeForm } from './TradeForm';

export interface PriceLevels {
  /** 0 while the pair's price is unknown. */
  readonly entry: number;
  readonly decimals: number;
  readonly stop: number | null;
  /** Null without a stop, and for a stop at the entry. */
  readonly stopDistance: number | null;
  readonly target: number | null;
  /** Reward to risk of the target. */
  readonly reward: number | null;
}

export const MOST_RANGES = 5;
export const MOST_REWARD = 10;

const within = (typed: TypedNumber, most: number) => (isPositive(typed) && typed <= most ? typed : null);

export const rangesOf = ({ ranges, ownRanges }: StopChoice): number | null =>
  ranges === 'custom' ? within(ownRanges, MOST_RANGES) : ranges;

export const rewardOf = ({ reward, ownReward }: TargetChoice): number | null =>
  reward === 'custom' ? within(ownReward, MOST_REWARD) : reward;

/**
 * Entry, stop and target of an order, rounded as they are sent, so that display, calculation and order have the same
 * prices. `range` is the ATR, for the automatic stop.
 */
export function priceLevels(form: TradeForm, livePrice: number, range: number | null): PriceLevels {
  const { direction, type, limitPrice } = form;
  const entry = type === 'limit' && isPositive(limitPrice) ? limitPrice : livePrice;
  const decimals = entryPriceDecimals(entry);
  const away = signOf(direction);
  const asPrice = (price: number | null) => (price === null ? null : roundDecimal(price, decimals));

  function stopPrice(): number | null {
    if (!form.stop.isAuto) return positiveOrNull(form.stop.price);
    const ranges = rangesOf(form.stop);
    return entry > 0 && range !== null && ranges !== null ? entry - away * range * ranges : null;
  }
  const wantedStop = asPrice(stopPrice());
  const stop = positiveOrNull(wantedStop);
  const distance = stop !== null && entry > 0 ? Math.abs(entry - stop) : 0;

  function targetPrice(): number | null {
    if (!form.target.isAuto) return positiveOrNull(form.target.price);
    const reward = rewardOf(form.target);
    return distance > 0 && reward !== null ? entry + away * distance * reward : null;
  }
  const wantedTarget = asPrice(targetPrice());
  // A short's automatic target may lie below 0, where no price can get.
  const target = positiveOrNull(wantedTarget);
  const stopDistance = positiveOrNull(distance);
  return { entry, decimals, stop, stopDistance, target, reward: rewardRiskRatio(entry, stop, target) };
}
