import type { Direction } from '#records/units';
import type { Pair } from '#service/prices/pairs';
import type { BotReason, BotStatus, Halt, Lot } from './Bot';

/** Which way the price has to go until something is due. */
export type Way = 'fall' | 'rise';

interface Waiting {
  readonly on: Way;
  /** On a step of the pair. */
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
  /** Gets its own price, else the market's when it goes off. */
  readonly isLimit: boolean;
}

/** Puts an end to what a bot does: by one of its brakes, or because it has reached what it was there for. */
export interface Stopping extends Waiting {
  readonly act: 'stop';
  readonly reason: BotReason;
  readonly lots: readonly Lot[];
  readonly status: BotStatus;
  /** What a brake measures; null for one that means no harm. */
  readonly brake: Pick<Halt, 'limit' | 'unit'> | null;
}

/** Trades nothing: a level or a stop follows the price, or a bot that waited for its price begins. */
export interface Following extends Waiting {
  readonly act: 'follow';
}

/** A price at which a bot does something. Between two of them nobody has to look at it. */
export type BotOrder = Opening | Closing | Stopping | Following;

/** The last step that a price reaches on its way to this one. */
export function stepTowards({ priceDecimals }: Pair, way: Way, price: number): number {
  const steps = price * 10 ** priceDecimals;
  // The margin takes in what the product is off by.
  return (way === 'fall' ? Math.floor(steps + 1e-6) : Math.ceil(steps - 1e-6)) / 10 ** priceDecimals;
}

export const nearestStep = ({ priceDecimals }: Pair, price: number): number =>
  Math.round(price * 10 ** priceDecimals) / 10 ** priceDecimals;

/** How many coins so much money buys. */
export function quantityFor({ quantityDecimals, sellsAStep }: Pair, value: number, price: number): number {
  const steps = 10 ** quantityDecimals;
  return Math.max(sellsAStep ? 1 : 0, Math.floor((value / price) * steps + 1e-9)) / steps;
}
