/*
 * Gives the number of alerts, or null while it is unknown.
 */
import { alertsQuery } from '#core/data/alerts';
import { useServiceQuery } from '#core/query/useServiceQuery';

export function AlertsCount() {
  return useServiceQuery(alertsQuery()).data?.items?.length ?? null;
}
