import type { View } from '#core/query/defineQuery';
import { queryClient } from '#core/query/queryClient';
import type { Order, OrdersPage, Position } from '#records/trading';
import { followKeptRows } from './followKeptRows';
import { ordersOnScreen, positionsOnScreen } from './listsOnScreen';
import { type ListedOrder, type ListedPosition, settlingChanges, settlingStore } from './settlingStore';
import { isSameOwner, isStill, orderMatchKey, type PositionOwner, positionIdentityKey } from './tradingKeys';

export interface OrderRows extends OrdersPage {
  readonly data: readonly ListedOrder[];
}

const isWanted = (value: string, wanted: string | undefined) => !wanted || value === wanted;

const isPending = ({ status }: ListedOrder) => status === 'pending';

/** Whether a provisional row belongs to a position that was listed before. It only marks that one as growing. */
const isAddition = ({ heldBefore }: ListedPosition) => Number(heldBefore) > 0;

/**
 * Leaves out positions that are being closed. An orphan is left out too if its pair has a provisional position: it is
 * that position, and the service has not recognised it yet.
 */
function stillOpen(rows: readonly Position[]): readonly ListedPosition[] {
  const { closing, settling } = settlingStore.getState();
  return rows.flatMap((row) => {
    const close = closing.find((each) => isStill(row, each));
    if (close && !close.mayBeOpen) return [];
    const order = settling.find((each) => isSameOwner(each, row));
    const growing = order !== undefined && isAddition(order);
    if (row.orphan && order && !growing) return [];
    return close || growing ? [{ ...row, mayBeClosing: close !== undefined, growing }] : [row];
  });
}

const recognisedKeys = (rows: readonly Position[]) =>
  new Set(rows.filter(({ orphan }) => !orphan).map(positionIdentityKey));

const pendingKeys = (rows: readonly Order[]) => new Set(rows.filter(isPending).map(orderMatchKey));

/** Open positions and provisional ones, without those that are being closed. */
export const positionsView = (exchange?: string, source?: string): View<readonly ListedPosition[]> => ({
  changes: settlingChanges,
  of(rows) {
    if (!Array.isArray(rows)) return rows;
    const open = stillOpen(rows);
    const known = recognisedKeys(open);
    const onTheirWay = settlingStore
      .getState()
      .settling.filter(
        (row) =>
          isWanted(row.exchange, exchange) &&
          isWanted(row.source, source) &&
          !isAddition(row) &&
          !known.has(positionIdentityKey(row)),
      );
    return [...onTheirWay, ...open];
  },
});

/** Orders, and those that are being placed. */
export const ordersView = (status?: string, exchange?: string, pair?: string): View<OrderRows> => ({
  changes: settlingChanges,
  of(page) {
    const { settlingOrders } = settlingStore.getState();
    if (settlingOrders.length === 0 || !isWanted('pending', status) || !Array.isArray(page.data)) return page;
    const known = pendingKeys(page.data);
    const onTheirWay = settlingOrders.filter(
      (row) => isWanted(row.exchange, exchange) && isWanted(row.pair, pair) && !known.has(orderMatchKey(row)),
    );
    return { ...page, data: [...onTheirWay, ...page.data] };
  },
});

/** Quantity of the listed position that an order adds to; undefined if no list is on screen. */
export function heldQuantity(order: PositionOwner): number | undefined {
  const lists = positionsOnScreen();
  const held = lists.flatMap(stillOpen).filter((row) => isSameOwner(row, order));
  return lists.length > 0 ? Math.max(0, ...held.map(({ qty }) => Number(qty))) : undefined;
}

/** Removes provisional rows once the service lists the real ones, or the position that a limit order has filled. */
function dropArrived(): void {
  const { settling, settlingOrders, removeSettlingById } = settlingStore.getState();
  for (const row of [...settling, ...settlingOrders])
    if (Number(heldQuantity(row)) > Number(row.heldBefore)) removeSettlingById(row.id);
  if (settlingOrders.length > 0) {
    const arrived = pendingKeys(ordersOnScreen());
    for (const row of settlingOrders) if (arrived.has(orderMatchKey(row))) removeSettlingById(row.id);
  }
}

followKeptRows();
settlingStore.subscribe(dropArrived);
queryClient.getQueryCache().subscribe(({ type }) => {
  if (type === 'updated') dropArrived();
});
