import type { OperationKey, Operations } from '#records/operations';

type ListOperation = {
  [Key in OperationKey]: Operations[Key]['answer'] extends readonly unknown[] ? Key : never;
}[OperationKey];

/** Does not compile if an operation is missing. */
const LIST_OPERATIONS: { readonly [Key in ListOperation]: true } = {
  'GET /alerts/events': true,
  'GET /alerts/zone-watch': true,
  'GET /markets/candles': true,
  'GET /markets/curated-pairs/top-movers': true,
  'GET /markets/curated-pairs/top-volume': true,
  'GET /markets/exchanges': true,
  'GET /markets/pairs': true,
  'GET /positions': true,
  'GET /referral/ledger': true,
  'GET /referral/payouts': true,
  'GET /webhook/tokens': true,
};

/** Whether the operation answers with a plain list. */
export const isListOperation = (key: OperationKey): boolean => key in LIST_OPERATIONS;
