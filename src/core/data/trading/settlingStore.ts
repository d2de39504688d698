import { createStore } from '#base/createStore';
import type { LiveValue } from '#core/query/liveValue';
import { isRow } from '#core/query/persistedCache';
import type { Order, Position } from '#records/trading';
import { orderMatchKey, positionIdentityKey } from './tradingKeys';

/** A position as screens list it. */
export interface PositionRow extends Position {
  /** Provisional: the order is sent, and the service does not list the position yet. Nothing can be done with it. */
  readonly settling?: boolean;
}

/** An order as screens list it. */
export interface OrderRow extends Order {
  /** Provisional, like a position. */
  readonly settling?: boolean;
}

interface SettlingState {
  /** Positions that are being closed, and the match keys of the same positions. */
  readonly ids: ReadonlySet<string>;
  readonly keys: ReadonlySet<string>;
  /** Provisional rows, newest first. */
  readonly settling: readonly PositionRow[];
  readonly settlingOrders: readonly OrderRow[];

  mark(id: string, key: string): void;
  unmark(id: string, key: string): void;
  clearKey(key: string): void;
  addSettling(row: PositionRow): void;
  removeSettling(identityKey: string): void;
  /** Of either kind. */
  removeSettlingById(id: string): void;
  addSettlingOrder(row: OrderRow): void;
  removeSettlingOrderKey(key: string): void;
}

function without(set: ReadonlySet<string>, text: string): ReadonlySet<string> {
  if (!set.has(text)) return set;
  return new Set([...set].filter((each) => each !== text));
}

const areRows = (rows: unknown) => Array.isArray(rows) && rows.every(isRow);

/** What is under way on the exchange: positions being opened or closed, orders being placed. */
export const settlingStore = createStore<SettlingState>(
  {
    name: 'cv.settling',
    keep: 'session',
    pick: ({ settling, settlingOrders }) => ({ settling, settlingOrders }),
    check: ({ settling, settlingOrders }) => areRows(settling) && areRows(settlingOrders),
    perUser: true,
  },
  (set) => ({
    ids: new Set(),
    keys: new Set(),
    settling: [],
    settlingOrders: [],

    mark: (id, key) => set(({ ids, keys }) => ({ ids: new Set(ids).add(id), keys: new Set(keys).add(key) })),
    unmark: (id, key) => set(({ ids, keys }) => ({ ids: without(ids, id), keys: without(keys, key) })),
    clearKey: (key) => set(({ keys }) => ({ keys: without(keys, key) })),

    addSettling: (row) =>
      set(({ settling }) => {
        const key = positionIdentityKey(row);
        return { settling: [row, ...settling.filter((each) => positionIdentityKey(each) !== key)] };
      }),
    removeSettling: (identityKey) =>
      set(({ settling }) => ({ settling: settling.filter((row) => positionIdentityKey(row) !== identityKey) })),
    removeSettlingById: (id) =>
      set(({ settling, settlingOrders }) => ({
        settling: settling.filter((row) => row.id !== id),
        settlingOrders: settlingOrders.filter((row) => row.id !== id),
      })),

    addSettlingOrder: (row) =>
      set(({ settlingOrders }) => {
        const key = orderMatchKey(row);
        return { settlingOrders: [row, ...settlingOrders.filter((each) => orderMatchKey(each) !== key)] };
      }),
    removeSettlingOrderKey: (key) =>
      set(({ settlingOrders }) => ({ settlingOrders: settlingOrders.filter((row) => orderMatchKey(row) !== key) })),
  }),
);

let changes = 0;
settlingStore.subscribe(() => {
  changes += 1;
});

/** Counts the store's changes. */
export const settlingChanges: LiveValue<number> = { read: () => changes, subscribe: settlingStore.subscribe };
