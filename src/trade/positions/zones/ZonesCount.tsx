/*
 * Renders the number of zones, or nothing until they have loaded.
 */
import { zonesQuery } from '#core/data/zones';
import { useServiceQuery } from '#core/query/useServiceQuery';

export function ZonesCount() {
  return useServiceQuery(zonesQuery({ kind: 'zone' })).data?.items?.length ?? null;
}
