import type { Direction } from '#records/units';
import type { Pair } from '#service/prices/pairs';
import type { BotReason, BotStatus, EndReason, Halt, Lot } from './Bot';

/** Direction in which the price has to move until an order is due. */
export type Way = 'fall' | 'rise';

interface Waiting {
  readonly on: Way;
  /** A multiple of the pair's price step, except for the entry price of a grid. */
  readonly price: number;
}

export interface Opening extends Waiting {
  readonly act: 'open';
  readonly direction: Direction;
  readonly level: number;
  readonly quantity: number;
}

export interface Closing extends Waiting {
  readonly act: 'close';
  readonly reason: BotReason;
  readonly lots: readonly Lot[];
  /** Whether it is filled at its own price instead of the market price. */
  readonly isLimit: boolean;
}

/** Stops a bot, because it has reached one of its limits or its goal. */
export interface Stopping extends Waiting {
  readonly act: 'stop';
  readonly reason: EndReason;
  readonly lots: readonly Lot[];
  readonly status: BotStatus;
  /** The limit that was reached; null for a stop that is no loss limit. */
  readonly brake: Pick<Halt, 'limit' | 'unit'> | null;
}

/** Trades nothing. A level or a stop follows the price, or a grid that has waited for its entry price starts. */
export interface Following extends Waiting {
  readonly act: 'follow';
  /** Whether the best result of a deal is followed instead of its best price. */
  readonly isResult?: true;
}

/** A price at which a bot does something. Between these prices nothing has to be checked. */
export type BotOrder = Opening | Closing | Stopping | Following;

/** Whether the price has reached an order, or gone beyond it. */
export const isDueAt = ({ on, price }: Waiting, now: number): boolean => (on === 'fall' ? now <= price : now >= price);

/** First price step at or beyond `price`, in the direction `way`. */
export function stepTowards({ priceDecimals }: Pair, way: Way, price: number): number {
  const steps = price * 10 ** priceDecimals;
  // The margin allows for floating-point errors.
  return (way === 'fall' ? Math.floor(steps + 1e-6) : Math.ceil(steps - 1e-6)) / 10 ** priceDecimals;
}

export const nearestStep = ({ priceDecimals }: Pair, price: number): number =>
  Math.round(price * 10 ** priceDecimals) / 10 ** priceDecimals;

/** Number of coins that an amount buys. */
export function quantityFor({ quantityDecimals, sellsAStep }: Pair, value: number, price: number): number {
  const steps = 10 ** quantityDecimals;
  return Math.max(sellsAStep ? 1 : 0, Math.floor((value / price) * steps + 1e-9)) / steps;
}
