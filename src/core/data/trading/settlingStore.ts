import { createStore } from '#base/createStore';
import type { LiveValue } from '#core/query/liveValue';
import { isRow } from '#core/query/persistedCache';
import type { Order, Position } from '#records/trading';
import { isSameOwner, orderMatchKey, type PositionOwner, positionIdentityKey } from './tradingKeys';

/** Time for which the service may still list a position as it was before it was closed, or a part of it. */
export const LISTED_AFTER_CLOSE_MS = 22_000;

/** A position as screens list it. */
export interface ListedPosition extends Position {
  /** Provisional: the order was sent, and the service does not list the position yet. It allows no actions. */
  readonly settling?: boolean;
  /** Its close was sent, and the outcome is unknown. */
  readonly mayBeClosing?: boolean;
  /** An order that adds to it was sent, and its quantity has not grown yet. */
  readonly growing?: boolean;
  /** As in `ListedOrder`. */
  readonly heldBefore?: number;
}

/** A position as it was when its close was sent. */
export interface ClosingPosition extends Position {
  /** Changes each time that the position is hidden. */
  readonly hiding: number;
  /** The close has had no answer for long, so lists show the position again. */
  readonly mayBeOpen?: boolean;
  /** A later order for the same pair was sent, so a row with another id is the new position. */
  readonly isFollowed?: boolean;
}

/** An order as screens list it. */
export interface ListedOrder extends Order {
  /** Provisional, like the same field of a position. */
  readonly settling?: boolean;
  /** Quantity that was held already when the provisional order was sent. More of it is the order's fill. */
  readonly heldBefore?: number | undefined;
}

interface SettlingState {
  readonly closing: readonly ClosingPosition[];
  /** Provisional rows, newest first. */
  readonly settling: readonly ListedPosition[];
  readonly settlingOrders: readonly ListedOrder[];

  hide(position: Position): void;
  /** Lists the position again, marked as possibly closing. */
  doubt(id: string): void;
  showAgain(id: string): void;
  /** Notes that an order may open a new position where one is being closed. */
  follow(order: PositionOwner): void;
  addSettling(row: ListedPosition): void;
  /** Removes a provisional position or order. */
  removeSettlingById(id: string): void;
  addSettlingOrder(row: ListedOrder): void;
}

const areRows = (rows: unknown) => Array.isArray(rows) && rows.every(isRow);

/** Begins with the time, since positions kept from before a reload have earlier numbers. */
let hidings = Date.now();

/** Positions that are being opened or closed, and orders that are being placed. */
export const settlingStore = createStore<SettlingState>(
  {
    name: 'cv.settling',
    keep: 'session',
    check: ({ closing = [], settling, settlingOrders }) => [closing, settling, settlingOrders].every(areRows),
    perUser: true,
  },
  (set) => ({
    closing: [],
    settling: [],
    settlingOrders: [],

    hide(position) {
      hidings += 1;
      set(({ closing }) => ({
        closing: [{ ...position, hiding: hidings }, ...closing.filter(({ id }) => id !== position.id)],
      }));
    },
    doubt: (id) =>
      set(({ closing }) => ({
        closing: closing.map((each) => (each.id === id ? { ...each, mayBeOpen: true } : each)),
      })),
    showAgain: (id) => set(({ closing }) => ({ closing: closing.filter((each) => each.id !== id) })),
    follow: (order) =>
      set(({ closing }) => ({
        closing: closing.map((each) => (isSameOwner(each, order) ? { ...each, isFollowed: true } : each)),
      })),

    addSettling: (row) =>
      set(({ settling }) => {
        const key = positionIdentityKey(row);
        return { settling: [row, ...settling.filter((each) => positionIdentityKey(each) !== key)] };
      }),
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
  }),
);

let changes = 0;
settlingStore.subscribe(() => {
  changes += 1;
});

/** Number of changes to the store. */
export const settlingChanges: LiveValue<number> = { read: () => changes, subscribe: settlingStore.subscribe };
