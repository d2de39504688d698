interface ExchangeWallet {
  /** The one that is traded from, as the exchange names it. */
  readonly wallet: string;
  /** Where money lies that has just been deposited. */
  readonly source: string;
}

const USUAL: ExchangeWallet = { wallet: 'Futures / Perpetual', source: 'Spot' };
const GATE: ExchangeWallet = { wallet: 'Perpetual Futures', source: 'Spot' };
const USDT_M: ExchangeWallet = { wallet: 'USDT-M Futures', source: 'Spot' };

const WALLETS: ReadonlyMap<string, ExchangeWallet> = new Map([
  ['bybit', { wallet: 'Unified Trading Account', source: 'Funding / Spot' }],
  ['binance', USDT_M],
  ['okx', { wallet: 'Trading (Unified)', source: 'Funding' }],
  ['bitget', USDT_M],
  ['kucoin', { wallet: 'Futures', source: 'Main' }],
  ['gateio', GATE],
  ['gate', GATE],
  ['mexc', { wallet: 'Futures', source: 'Spot' }],
  ['bingx', { wallet: 'USDⓈ-M Perpetual Futures', source: 'Standard Futures / Spot' }],
  ['htx', USDT_M],
  ['huobi', USDT_M],
]);

/** Between which wallets the user moves money before it can be traded with. */
export const exchangeWallet = (exchange: string): ExchangeWallet => WALLETS.get(exchange.toLowerCase()) ?? USUAL;
