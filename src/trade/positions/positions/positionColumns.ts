/** What is told of a position, with the text above it. */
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

/** What a position earns and how to close it come into sight without scrolling. */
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
