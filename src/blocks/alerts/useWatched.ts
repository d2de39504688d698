import { alertsQuery } from '#core/data/alerts';
import { zoneWatchesQuery } from '#core/data/zoneWatches';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';

/** The user's alerts and watched zones, which are listed together. */
export function useWatched() {
  const t = useTranslate();
  const alerts = useServiceQuery(alertsQuery());
  const watches = useServiceQuery(zoneWatchesQuery());
  const [items = [], zones = []] = [alerts.data?.items, watches.data];
  const requests = [alerts, watches];
  const missing = [
    alerts.isError && !alerts.data && t('alerts.alertsNotLoaded'),
    watches.isError && !watches.data && t('alerts.watchesNotLoaded'),
  ];
  return {
    alerts: items,
    watches: zones,
    /** False while an empty list may only mean that something is not loaded. */
    isKnown: !alerts.isLoading && (items.length + zones.length > 0 || requests.every(({ data }) => data)),
    /** Says which part of the list could not be loaded. */
    notLoaded: missing.filter(Boolean).join(' ') || undefined,
    request: {
      isError: requests.some(({ isError }) => isError),
      isFetching: requests.some(({ isFetching }) => isFetching),
      refetch: () => requests.filter(({ isError }) => isError).map(({ refetch }) => refetch()),
    },
  };
}
