export const EXCHANGE_DISPLAY_NAMES: ReadonlyMap<string, string> = new Map([
  ['bybit', 'Bybit'],
  ['binance', 'Binance'],
  ['okx', 'OKX'],
  ['bitget', 'Bitget'],
  ['kucoin', 'KuCoin'],
  ['mexc', 'MEXC'],
  ['htx', 'HTX'],
  ['bingx', 'BingX'],
  ['gate', 'Gate'],
  ['gateio', 'Gate'],
  ['cryptocom', 'Cryptocom'],
  ['phemex', 'Phemex'],
]);

/** How an exchange writes its own name; of an unknown one the id, as a name. */
export function exchangeDisplayName(id: string | null | undefined): string {
  const known = (id ?? '').toLowerCase();
  return EXCHANGE_DISPLAY_NAMES.get(known) ?? known.slice(0, 1).toUpperCase() + known.slice(1);
}
