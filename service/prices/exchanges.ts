import type { Exchange } from '#records/market';

const exchange = (id: string, name: string, modes: Exchange['modes']): Exchange => ({
  id,
  name,
  modes,
  is_default: id === 'bybit',
  quote_currency_actual: 'USDT',
});

/** All of them trade the same pairs at the same prices here. */
export const EXCHANGES: readonly Exchange[] = [
  exchange('bybit', 'Bybit', ['live', 'demo', 'testnet']),
  exchange('binance', 'Binance', ['live', 'testnet']),
  exchange('okx', 'OKX', ['live', 'demo']),
  exchange('bitget', 'Bitget', ['live', 'demo']),
];

export const isExchange = (id: string): boolean => EXCHANGES.some((each) => each.id === id);
