/*
 * Loads the user's alerts, looks up prices for them and lists them in a table. `ListStates`
 * receives the request together with the items and covers loading, failure and an empty list, so
 * the table is built from rows that exist. Each row gets its own price from the lookup.
 */
import { useAlertPrices } from '#blocks/alerts/useAlertPrices';
import { alertsQuery } from '#core/data/alerts';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { Table } from '#ui/Table';
import { AlertRow } from './AlertRow';

/** The user's alerts, with the distance that the price still has to go. */
export function AlertsTab() {
  const t = useTranslate();
  // The same query as in `AlertsCount`, so tab and list draw on the same data.
  const alerts = useServiceQuery(alertsQuery());
  // Stays undefined until an answer arrives, but turns an answer without items into an empty list.
  // Without this difference, loading would look like having no alerts.
  const items = alerts.data && (alerts.data.items ?? []);
  // A hook has to run in each render, so it gets an empty list while the alerts are loading.
  const priceOf = useAlertPrices(items ?? []);
  return (
    <ListStates
      items={items}
      request={alerts}
      loading={t('positionsCard.loadingAlerts')}
      failed={t('positionsCard.alertsLoadError')}
      empty={<EmptyState title={t('positionsCard.noAlertsYet')} />}
    >
      {(rows) => (
        <Table label={t('positionsCard.tabAlerts')} tall>
          <thead>
            <tr>
              <th>{t('positionsCard.kvPair')}</th>
              <th className="r">{t('positionsCard.colDistance')}</th>
              <th>{t('positionsCard.colAlertType')}</th>
              <th>{t('positionsCard.colRule')}</th>
              <th>{t('positionsCard.colStatus')}</th>
            </tr>
          </thead>
          <tbody>
            {rows.map((alert) => (
              <AlertRow key={alert.id} alert={alert} price={priceOf(alert)} />
            ))}
          </tbody>
        </Table>
      )}
    </ListStates>
  );
}
