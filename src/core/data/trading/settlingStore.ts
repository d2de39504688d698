import { createStore } from '#base/createStore';
import type { LiveValue } from '#core/query/liveValue';
import { isRow } from '#core/query/persistedCache';
import type { Order, Position } from '#records/trading';
import type { IsoTime } from '#records/units';
import { orderMatchKey, positionIdentityKey } from './tradingKeys';

/** So long the service may go on listing a position as it was before a part or all of it was closed. */
export const LISTED_AFTER_CLOSE_MS = 22_000;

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
  /** Positions that are being closed, and the match keys of the same positions with the times of their opening. */
  readonly ids: ReadonlySet<string>;
  readonly keys: ReadonlyMap<string, IsoTime>;
  /** Provisional rows, newest first. */
  readonly settling: readonly PositionRow[];
  readonly settlingOrders: readonly OrderRow[];

  mark(id: string, key: string, openedAt: IsoTime): void;
  unmark(id: string, key: string): void;
  clearKey(key: string): void;
  addSettling(row: PositionRow): void;
  removeSettling(identityKey: string): void;
  /** Of either kind. */
  removeSettlingById(id: string): void;
  addSettlingOrder(row: OrderRow): void;
  removeSettlingOrderKey(key: string): void;
}

function withoutId(ids: ReadonlySet<string>, id: string): ReadonlySet<string> {
  return ids.has(id) ? new Set([...ids].filter((each) => each !== id)) : ids;
}

function withoutKey(keys: ReadonlyMap<string, IsoTime>, key: string): ReadonlyMap<string, IsoTime> {
  return keys.has(key) ? new Map([...keys].filter(([each]) => each !== key)) : keys;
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
    keys: new Map(),
    settling: [],
    settlingOrders: [],

    mark: (id, key, openedAt) =>
      set(({ ids, keys }) => ({ ids: new Set(ids).add(id), keys: new Map(keys).set(key, openedAt) })),
    unmark: (id, key) => set(({ ids, keys }) => ({ ids: withoutId(ids, id), keys: withoutKey(keys, key) })),
    clearKey: (key) => set(({ keys }) => ({ keys: withoutKey(keys, key) })),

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
