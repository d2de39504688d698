/*
 * Renders the counts for the tabs as bare numbers, or nothing while a query has no data. A loaded
 * count of zero shows as 0, except in HistoryCount. Two of the components also do work beyond
 * counting: OrdersCount loads the rejected limits early, and HistoryCount keeps the trades fresh
 * and resets the history filter.
 */
import { useEffect } from 'react';
import { alertsQuery } from '#core/data/alerts';
import { ordersQuery, rejectedLimitsQuery } from '#core/data/trading/orders';
import { positionsQuery } from '#core/data/trading/positions';
import { zonesQuery } from '#core/data/zones';
import { catchUp } from '#core/query/catchUp';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { subscribePrivateMessages } from '#core/realtime/privateSocket';
import { historyFilterStore } from './history/historyFilterStore';
import { useHistory } from './history/useHistory';

export function PositionsCount() {
  return useServiceQuery(positionsQuery(), { select: (rows) => rows.length }).data ?? null;
}

export function OrdersCount() {
  // Loaded before the tab is opened, so that its notices don't push the rows down under the pointer.
  useServiceQuery(rejectedLimitsQuery());
  return useServiceQuery(ordersQuery('pending'), { select: ({ data }) => data.length }).data ?? null;
}

export function ZonesCount() {
  return useServiceQuery(zonesQuery({ kind: 'zone' })).data?.items?.length ?? null;
}

export function SignalsCount() {
  return useServiceQuery(zonesQuery({ kind: 'signal' })).data?.items?.length ?? null;
}

export function AlertsCount() {
  return useServiceQuery(alertsQuery()).data?.items?.length ?? null;
}

/** Also refetches the trades for the tab whenever one is closed, here or elsewhere. */
export function HistoryCount() {
  const { shown } = useHistory();
  // The empty dependency list keeps one subscription for as long as the count is mounted, and its
  // return value serves as the cleanup.
  useEffect(
    () =>
      subscribePrivateMessages(({ type }) => {
        if (type === 'trade.lifecycle.closed') catchUp(['journal', 'log']);
      }),
    [],
  );
  // Runs on unmount only and puts the filter back to its initial state.
  useEffect(() => () => historyFilterStore.setState(historyFilterStore.getInitialState()), []);
  // With || an empty history gives null, so no 0 is drawn.
  return shown?.length || null;
}
