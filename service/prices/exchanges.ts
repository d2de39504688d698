import { MAIN_EXCHANGE } from '#records/exchanges';
import type { Exchange } from '#records/market';
import { refuse } from '#service/http';

export type ExchangeId = 'bybit' | 'binance' | 'okx' | 'bitget';

const exchange = (id: ExchangeId, name: string, modes: Exchange['modes']): Exchange => ({
  id,
  name,
  modes,
  is_default: id === MAIN_EXCHANGE,
  quote_currency_actual: 'USDT',
});

/** The main exchange comes first. The others follow its prices. */
export const EXCHANGES: readonly Exchange[] = [
  exchange('bybit', 'Bybit', ['live', 'demo', 'testnet']),
  exchange('binance', 'Binance', ['live', 'testnet']),
  exchange('okx', 'OKX', ['live', 'demo']),
  exchange('bitget', 'Bitget', ['live', 'demo']),
];

export const isExchange = (id: string): boolean => EXCHANGES.some((each) => each.id === id);

/** The exchange with this id. Throws a refusal that the client knows if there is none. */
export function exchangeNamed(id: string): Exchange {
  const exchange = EXCHANGES.find((each) => each.id === String(id).toLowerCase());
  if (!exchange)
    throw refuse(404, 'EXCHANGE_INVALID', { id: `Tidak ada exchange ${id}.`, en: `There is no exchange ${id}.` });
  return exchange;
}
