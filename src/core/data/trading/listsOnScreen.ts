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

/** Refetches lists on screen, and waits until all of them have answered, since old lists prove nothing. */
export async function untilListsAnswer(lists = [POSITIONS_LIST, ORDERS_LIST]): Promise<void> {
  const shown = { type: 'active', predicate: (query: Query) => lists.some((list) => isShown(list)(query)) } as const;
  const askedAt = Date.now();
  await queryClient.refetchQueries(shown);
  // Leaving a screen cancels its requests, which ends the refetch too. Until the next one is shown, there is no list.
  const areNew = () => {
    const queries = queryClient.getQueryCache().findAll(shown);
    return queries.length > 0 && queries.every(({ state }) => state.dataUpdatedAt >= askedAt);
  };
  while (!areNew()) await pause(LOOK_EVERY_MS);
}
