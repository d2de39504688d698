/** Columns of a position, with the keys of their heads. */
export const POSITION_COLUMNS = {
  pair: 'positionsCard.colPosition',
  source: 'positionsCard.colSource',
  qty: 'positionsCard.colQty',
  entry: 'positionsCard.colEntry',
  mark: 'positionsCard.colMark',
  liquidation: 'positionsCard.colLiq',
  exits: 'positionsCard.colSlTp',
  result: 'positionsCard.colUpnl',
  actions: 'positionsCard.colActions',
} as const;

export type PositionColumn = keyof typeof POSITION_COLUMNS;

export const WIDE_COLUMNS: readonly PositionColumn[] = [
  'pair',
  'source',
  'qty',
  'entry',
  'mark',
  'liquidation',
  'exits',
  'result',
  'actions',
];

/** Order where the table is wider than its card: what the position earns and its exits are visible without scrolling. */
export const NARROW_COLUMNS: readonly PositionColumn[] = [
  'pair',
  'result',
  'exits',
  'mark',
  'entry',
  'liquidation',
  'qty',
  'source',
  'actions',
];

/** The result and the close button are visible without scrolling. */
export const PHONE_COLUMNS: readonly PositionColumn[] = [
  'pair',
  'result',
  'actions',
  'exits',
  'mark',
  'entry',
  'qty',
  'liquidation',
  'source',
];
