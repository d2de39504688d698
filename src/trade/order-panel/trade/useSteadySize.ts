import { useState } from 'react';
import { areDifferent } from '#core/query/areDifferent';
import type { PlannedOrder } from '#engines/orders/plannedOrder';

export type OrderSize = Pick<PlannedOrder, 'roundedQty' | 'riskUsd' | 'notional' | 'margin'>;

interface Answered {
  /** True if the service has answered for exactly this order. */
  readonly isAnswered: boolean;
  /** True while the next answer is loading. */
  readonly isAsked: boolean;
  /** Choices of the user, without the market's figures. */
  readonly choices: unknown;
}

/**
 * Size of an order as it is shown. The service rounds it again after each new price. Until then the last figures stay,
 * so that they don't flicker. Changes by the user show at once.
 */
export function useSteadySize(order: PlannedOrder, { isAnswered, isAsked, choices }: Answered): OrderSize {
  const { roundedQty, riskUsd, notional, margin } = order;
  const now = { size: { roundedQty, riskUsd, notional, margin }, choices };
  const [last, setLast] = useState(now);
  if (isAnswered && areDifferent(now, last)) setLast(now);
  return isAsked && !isAnswered && !areDifferent(choices, last.choices) ? last.size : now.size;
}
