import BigNumber from 'bignumber.js';
import type { UnixSeconds } from '#records/units';
import { isOrdered, type OpenPosition, profitAt } from './OpenPosition';

/** Why a position ended, in the journal's words. */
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

/** What a trade came to besides whole cents. */
interface Cents {
  readonly profit: BigNumber;
  readonly fee: BigNumber;
  readonly funding: BigNumber;
}

const NO_CENTS: Cents = { profit: new BigNumber(0), fee: new BigNumber(0), funding: new BigNumber(0) };

/** A position, or a share of one, that was closed. Its parts are whole cents, so that every sum of them is right. */
export interface ClosedTrade {
  readonly id: string;
  /** As it was when this share left it. */
  readonly position: OpenPosition;
  readonly quantity: BigNumber;
  readonly exit: BigNumber;
  readonly reason: CloseReason;
  readonly closedAt: UnixSeconds;
  readonly fee: BigNumber;
  readonly funding: BigNumber;
  /** After fee and funding: what the wallet gained or lost. */
  readonly pnl: BigNumber;
  /** Of a bot's lot that was sold alone; null for all other trades. */
  readonly level: number | null;
  /** Fees of a bot's small trades are often less than a cent, so its next trade takes these along. */
  readonly cents: Cents;
}

/** One that people count. Those of grid and DCA bots are many and small, and told of by the bots themselves. */
export const isCounted = ({ position }: ClosedTrade): boolean => isOrdered(position);

export interface Exit {
  /** Of the trade that it makes. */
  readonly id: string;
  readonly quantity: BigNumber;
  readonly price: BigNumber;
  readonly reason: CloseReason;
  /** What the exchange takes of the value that is traded. */
  readonly feeRate: number;
  readonly at: UnixSeconds;
  /** What a bot bought by itself and sells by itself: the share has this price, the rest the average of what is left. */
  readonly lot?: { readonly price: BigNumber; readonly openedAt: UnixSeconds; readonly level: number };
}

/** Exact products would grow by some digits with each share that leaves a position. */
const MOST_DECIMALS = 12;

const inCents = (exact: BigNumber, before: BigNumber) => {
  const amount = exact.plus(before);
  const booked = amount.dp(2);
  return { booked, rest: amount.minus(booked) };
};

/** Closes a share of a position. Nothing is left of one that is closed wholly. */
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
