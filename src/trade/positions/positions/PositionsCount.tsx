/*
 * Renders the number of listed positions, or nothing while there is no data.
 */
import { positionsQuery } from '#core/data/trading/positions';
import { useServiceQuery } from '#core/query/useServiceQuery';

export function PositionsCount() {
  return useServiceQuery(positionsQuery(), { select: (rows) => rows.length }).data ?? null;
}
