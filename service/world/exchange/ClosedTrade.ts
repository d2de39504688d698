import BigNumber from 'bignumber.js';
import type { UnixSeconds } from '#records/units';
import { isOrdered, type OpenPosition, profitAt } from './OpenPosition';

/** Reason for closing a position, as the journal stores it. */
export type CloseReason = 'TP_HIT' | 'SL_HIT' | 'LIQUIDATION' | 'MANUAL' | 'EMERGENCY_CLOSE' | BotCloseReason;

type BotCloseReason =
  | 'GRID_CLOSE'
  | 'BOT_TP'
  | 'BOT_TRAILING'
  | 'BOT_TIMEOUT'
  | 'BOT_SL'
  | 'BOT_MANUAL'
  | 'BOT_STOP'
  | 'BOT_MAXDD'
  | 'BOT_DAILYLOSS';

/** Fractions of a cent that a trade has not booked. */
interface Cents {
  readonly profit: BigNumber;
  readonly fee: BigNumber;
  readonly funding: BigNumber;
}

const NO_CENTS: Cents = { profit: new BigNumber(0), fee: new BigNumber(0), funding: new BigNumber(0) };

/**
 * A closed position, or the closed part of one. Fee, funding and profit are whole cents, so that all sums are exact.
 */
export interface ClosedTrade {
  readonly id: string;
  /** The position before this part was closed. For a lot, with the lot's own price as entry. */
  readonly position: OpenPosition;
  readonly quantity: BigNumber;
  readonly exit: BigNumber;
  readonly reason: CloseReason;
  readonly closedAt: UnixSeconds;
  readonly fee: BigNumber;
  readonly funding: BigNumber;
  /** Profit after fee and funding: the change of the wallet's balance. */
  readonly pnl: BigNumber;
  /** Level of a bot's lot that was sold on its own; null for all other trades. */
  readonly level: number | null;
  /** Carried over to the bot's next trade, because fees of small trades are often less than a cent. */
  readonly cents: Cents;
}

/**
 * Whether lists and numbers of trades include this one. Those of grid and DCA bots are many and small, and shown with
 * the bot.
 */
export const isCounted = ({ position }: ClosedTrade): boolean => isOrdered(position);

export interface Exit {
  /** Id of the resulting trade. */
  readonly id: string;
  readonly quantity: BigNumber;
  readonly price: BigNumber;
  readonly reason: CloseReason;
  /** Fee as a fraction of the traded value. */
  readonly feeRate: number;
  readonly at: UnixSeconds;
  /**
   * A bot's lot that is sold on its own. Its profit counts from its own price, and the rest keeps the average of the
   * other lots.
   */
  readonly lot?: { readonly price: BigNumber; readonly openedAt: UnixSeconds; readonly level: number };
}

/** Costs are rounded, because exact products would get longer with each part that is closed. */
const MOST_DECIMALS = 12;

const inCents = (exact: BigNumber, before: BigNumber) => {
  const amount = exact.plus(before);
  const booked = amount.dp(2);
  return { booked, rest: amount.minus(booked) };
};

/** Closes all or part of a position. `rest` is null if nothing is left. */
export function closeShare(
  held: OpenPosition,
  exit: Exit,
  before = NO_CENTS,
): { trade: ClosedTrade; rest: OpenPosition | null } {
  const { id, quantity, price, reason, at, feeRate, lot } = exit;
  const isWhole = quantity.eq(held.quantity);
  const position = lot ? { ...held, entry: lot.price, openedAt: lot.openedAt } : held;
  const share = quantity.div(held.quantity);
  const part = (costs: BigNumber) => (isWhole ? costs : costs.times(share).dp(MOST_DECIMALS));
  const openingFee = lot && !isWhole ? lot.price.times(quantity).times(-feeRate) : part(held.fees);
  const paidFunding = part(held.funding);

  const profit = inCents(profitAt({ ...position, quantity }, price), before.profit);
  const fee = inCents(openingFee.minus(price.times(quantity).times(feeRate)), before.fee);
  const funding = inCents(paidFunding, before.funding);
  const isTarget = reason === 'TP_HIT';
  const left = held.quantity.minus(quantity);
  return {
    trade: {
      id,
      position,
      quantity,
      exit: price,
      reason,
      closedAt: at,
      fee: fee.booked,
      funding: funding.booked,
      pnl: profit.booked.plus(fee.booked).plus(funding.booked),
      level: lot?.level ?? null,
      cents: { profit: profit.rest, fee: fee.rest, funding: funding.rest },
    },
    rest: isWhole
      ? null
      : {
          ...held,
          quantity: left,
          entry: lot ? held.entry.times(held.quantity).minus(lot.price.times(quantity)).div(left) : held.entry,
          fees: held.fees.minus(openingFee),
          funding: held.funding.minus(paidFunding),
          targets: isTarget ? held.targets.slice(1) : held.targets,
          reached: isTarget ? [...held.reached, price] : held.reached,
          since: at,
        },
  };
}

export const sumOf = (amounts: readonly BigNumber[]): BigNumber =>
  amounts.reduce((sum, each) => sum.plus(each), new BigNumber(0));
