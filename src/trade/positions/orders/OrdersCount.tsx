import { ordersQuery, rejectedLimitsQuery } from '#core/data/trading/orders';
import { useServiceQuery } from '#core/query/useServiceQuery';

export function OrdersCount() {
  // Known before the tab is opened, so that its notices don't push the rows down under the pointer.
  useServiceQuery(rejectedLimitsQuery());
  return useServiceQuery(ordersQuery('pending'), { select: ({ data }) => data.length }).data ?? null;
}
