import type { Query } from '@tanstack/react-query';
import { pause } from '#base/pause';
import { queryClient } from '#core/query/queryClient';
import type { Order, OrdersPage, Position } from '#records/trading';

const LOOK_EVERY_MS = 1_000;

/** Marks queries that return the lists themselves, since other queries may have the same root key. */
export const POSITIONS_LIST = { lists: 'positions' };
export const ORDERS_LIST = { lists: 'orders' };

const isShown =
  ({ lists }: typeof POSITIONS_LIST) =>
  ({ observers }: Query) =>
    observers.some(({ options }) => options.meta?.lists === lists);

/** The positions on screen as the service sent them: one list for each filter. */
export const positionsOnScreen = (): readonly (readonly Position[])[] =>
  queryClient
    .getQueriesData<readonly Position[]>({ type: 'active', predicate: isShown(POSITIONS_LIST) })
    .flatMap(([, rows]) => (Array.isArray(rows) ? [rows] : []));

export const ordersOnScreen = (): readonly Order[] =>
  queryClient
    .getQueriesData<OrdersPage>({ type: 'active', predicate: isShown(ORDERS_LIST) })
    .flatMap(([, page]) => (Array.isArray(page?.data) ? page.data : []));

/** Whether a list on screen could not be refetched. */
const areListsOld = (): boolean =>
  [POSITIONS_LIST, ORDERS_LIST]
    .flatMap((list) => queryClient.getQueryCache().findAll({ type: 'active', predicate: isShown(list) }))
    .some(({ state }) => state.status === 'error');

/** Waits for the end of an outage, since old lists prove nothing. */
export async function untilListsAnswer(): Promise<void> {
  while (areListsOld()) await pause(LOOK_EVERY_MS);
}
