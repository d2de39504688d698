import { useState } from 'react';
import { areDifferent } from '#core/query/areDifferent';
import type { PlannedOrder } from '#engines/orders/plannedOrder';

export type OrderSize = Pick<PlannedOrder, 'roundedQty' | 'riskUsd' | 'notional' | 'margin'>;

interface Answered {
  /** The service has answered for this very order. */
  readonly isAnswered: boolean;
  /** Its next answer is on the way. */
  readonly isAsked: boolean;
  /** What the user has chosen, whatever the market makes of it. */
  readonly choices: unknown;
}

/**
 * The size of an order as it is shown. The service rounds it anew after each new price: until then its last figures stay,
 * or they would flicker. What the user changes counts at once.
 */
export function useSteadySize(order: PlannedOrder, { isAnswered, isAsked, choices }: Answered): OrderSize {
  const { roundedQty, riskUsd, notional, margin } = order;
  const now = { size: { roundedQty, riskUsd, notional, margin }, choices };
  const [last, setLast] = useState(now);
  if (isAnswered && areDifferent(now, last)) setLast(now);
  return isAsked && !isAnswered && !areDifferent(choices, last.choices) ? last.size : now.size;
}
