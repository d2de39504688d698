import BigNumber from 'bignumber.js';
import type { UnixSeconds } from '#records/units';
import { type OpenPosition, profitAt } from './OpenPosition';

/** Why a position ended, in the journal's words. */
export type CloseReason = 'TP_HIT' | 'SL_HIT' | 'LIQUIDATION' | 'MANUAL' | 'EMERGENCY_CLOSE';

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
}

export interface Exit {
  /** Of the trade that it makes. */
  readonly id: string;
  readonly quantity: BigNumber;
  readonly price: BigNumber;
  readonly reason: CloseReason;
  /** What the exchange takes of the value that is traded. */
  readonly feeRate: number;
  readonly at: UnixSeconds;
}

/** Closes a share of a position. Nothing is left of one that is closed wholly. */
export function closeShare(position: OpenPosition, exit: Exit): { trade: ClosedTrade; rest: OpenPosition | null } {
  const { id, quantity, price, reason, at } = exit;
  const share = quantity.div(position.quantity);
  const [openingFee, funding] = [position.fees.times(share), position.funding.times(share)];
  const fee = openingFee.minus(price.times(quantity).times(exit.feeRate)).dp(2);
  const booked = funding.dp(2);
  const pnl = profitAt({ ...position, quantity }, price)
    .dp(2)
    .plus(fee)
    .plus(booked);
  const isWhole = quantity.eq(position.quantity);
  const isTarget = reason === 'TP_HIT';
  return {
    trade: { id, position, quantity, exit: price, reason, closedAt: at, fee, funding: booked, pnl },
    rest: isWhole
      ? null
      : {
          ...position,
          quantity: position.quantity.minus(quantity),
          fees: position.fees.minus(openingFee),
          funding: position.funding.minus(funding),
          targets: isTarget ? position.targets.slice(1) : position.targets,
          reached: isTarget ? [...position.reached, price] : position.reached,
          since: at,
        },
  };
}

export const sumOf = (amounts: readonly BigNumber[]): BigNumber => BigNumber.sum(0, ...amounts);
