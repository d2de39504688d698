/*
 * Works out what fees do to an order's risk, reward and break-even price. Without a fee amount,
 * everything but the plain risk is null.
 */
import type { OrderPreview } from '#records/trading';
import type { Direction } from '#records/units';

interface OrderAmounts {
  readonly direction: Direction;
  readonly entry: number;
  readonly qty: number;
  readonly riskUsd: number | null;
  readonly rewardUsd: number | null;
}

type Amounts = Pick<
  OrderPreview,
  'risk_usdt' | 'fees_estimate' | 'risk_usdt_net' | 'current_rr_net' | 'break_even_price'
>;

/** The amounts of the service's preview, for an order at today's price. `feeRate` is null while unknown. */
export function amountsWithFees(order: OrderAmounts, feeRate: number | null): Amounts {
  const { direction, entry, qty, riskUsd: risk, rewardUsd: reward } = order;
  // The check also rules out NaN and keeps the break-even price from dividing by zero.
  const fees = feeRate === null || !(qty > 0) ? null : feeRate * qty * entry;
  const netRisk = risk === null || fees === null ? null : risk + fees;
  // A long of 2 at 100 with fees of 0.2 breaks even at 100.1, a short at 99.9.
  return {
    risk_usdt: risk,
    fees_estimate: fees,
    risk_usdt_net: netRisk,
    current_rr_net: reward === null || fees === null || !netRisk ? null : (reward - fees) / netRisk,
    break_even_price: fees === null ? null : entry + (fees / qty) * (direction === 'long' ? 1 : -1),
  };
}
