/*
 * Loads the alert events and lists them in a table, with loading, failed and empty states around
 * it. It holds the one piece of state that the rows share, the id of the opened alert, and hands
 * each row its share of it.
 */
import { useState } from 'react';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { alertEventsQuery } from '#core/data/alerts';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { PanelHead } from '#ui/PanelHead';
import { Table } from '#ui/Table';
import { FiredAlert } from './FiredAlert';

/** Alerts that have triggered lately. */
export function FiredAlerts({ onNav }: { readonly onNav: NavigateTab }) {
  const t = useTranslate();
  const answer = useServiceQuery(alertEventsQuery());
  // Holds an `alert_id`, not the id of an event: events of the same alert open and close together,
  // and opening another alert closes them. It is null while nothing is open. That also equals a
  // missing `alert_id`, but `FiredAlert` ignores `isOpen` for those rows.
  const [openId, setOpenId] = useState<string | null>(null);
  return (
    <>
      <PanelHead title={t('alerts.firedHistoryTitle')} />
      <ListStates
        items={answer.data}
        request={answer}
        loading={t('alerts.loadingEvents')}
        failed={t('alerts.errorLoadEvents')}
        empty={<EmptyState title={t('alerts.emptyEvents')} />}
        expected={4}
      >
        {(events) => (
          <Table tall label={t('alerts.firedHistoryTitle')}>
            <thead>
              <tr>
                <th>Pair</th>
                <th>{t('alerts.colMessage')}</th>
                <th className="r band">Band ±%</th>
                <th className="r">{t('alerts.colPrice')}</th>
                <th className="r">{t('alerts.colTime')}</th>
              </tr>
            </thead>
            <tbody>
              {events.map((event) => (
                <FiredAlert
                  key={event.id}
                  event={event}
                  isOpen={event.alert_id === openId}
                  onToggle={(isOpen) => setOpenId(isOpen ? event.alert_id : null)}
                  onNav={onNav}
                />
              ))}
            </tbody>
          </Table>
        )}
      </ListStates>
    </>
  );
}
