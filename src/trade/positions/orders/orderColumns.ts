/** Columns of an order, with the keys of their heads. */
export const ORDER_COLUMNS = {
  pair: 'positionsCard.kvPair',
  type: 'positionsCard.colType',
  source: 'positionsCard.colSource',
  qty: 'positionsCard.colQty',
  price: 'positionsCard.colPrice',
  exits: 'positionsCard.colSlTp',
  actions: 'positionsCard.colActions',
} as const;

export type OrderColumn = keyof typeof ORDER_COLUMNS;

export const WIDE_COLUMNS: readonly OrderColumn[] = ['pair', 'type', 'source', 'qty', 'price', 'exits', 'actions'];

/** The price and the cancel button are visible without scrolling. */
export const PHONE_COLUMNS: readonly OrderColumn[] = ['pair', 'price', 'actions', 'exits', 'qty', 'type', 'source'];
