import type { OperationKey, PartOf } from '#records/operations';

type OpenOperation = { [Key in OperationKey]: [PartOf<Key, 'bearer'>] extends [never] ? never : Key }[OperationKey];

/** Answered without a token. The compiler keeps it equal to what the table of operations says. */
const open: { readonly [Key in OpenOperation]: true } = {
  'POST /auth/jwt/login': true,
  'POST /auth/cookie/refresh': true,
  'POST /auth/cookie/clear': true,
  'GET /markets/exchanges': true,
  'GET /markets/pairs': true,
  'GET /markets/pair/{symbol}': true,
  'GET /markets/all-tickers': true,
  'GET /markets/candles': true,
  'GET /system/info': true,
};

export const isOpenOperation = (key: string): boolean => Object.hasOwn(open, key);
