/*
 * Renders the number of signals, or nothing until they have loaded.
 */
import { zonesQuery } from '#core/data/zones';
import { useServiceQuery } from '#core/query/useServiceQuery';

export function SignalsCount() {
  return useServiceQuery(zonesQuery({ kind: 'signal' })).data?.items?.length ?? null;
}
