import { MAIN_EXCHANGE } from '#records/market';
import { refuse } from '#service/http';
import { exchangeNamed } from './exchanges';

/** A contract that is traded here. Prices and quantities are whole multiples of their last decimal. */
export interface Pair {
  readonly symbol: string;
  readonly exchange: string;
  readonly base: string;
  readonly name: string;
  /** The price that its path swings around. */
  readonly usualPrice: number;
  readonly priceDecimals: number;
  readonly quantityDecimals: number;
  /** How far it moves on a common day, as a fraction. */
  readonly dailyMove: number;
  /** What is traded on a common day, in millions of dollars. */
  readonly dailyMillions: number;
  /** The share of a position's value that must stay as margin; below it the position is liquidated. */
  readonly maintenanceRate: number;
  /** How far its price lies above that of the main exchange, in steps of its last decimal. */
  readonly premium: number;
}

const pair = (
  base: string,
  name: string,
  usualPrice: number,
  priceDecimals: number,
  quantityDecimals: number,
  dailyMove: number,
  dailyMillions: number,
): Pair => ({
  symbol: `${base}USDT`,
  exchange: MAIN_EXCHANGE,
  base,
  name,
  usualPrice,
  priceDecimals,
  quantityDecimals,
  dailyMove,
  dailyMillions,
  maintenanceRate: dailyMillions > 1000 ? 0.005 : 0.01,
  premium: 0,
});

/** Those of the main exchange, which has them all. */
export const PAIRS: readonly Pair[] = [
  pair('BTC', 'Bitcoin', 88_000, 1, 3, 0.021, 9400),
  pair('ETH', 'Ethereum', 3100, 2, 2, 0.029, 5200),
  pair('SOL', 'Solana', 148, 2, 1, 0.036, 1900),
  pair('XRP', 'XRP', 2.15, 4, 1, 0.035, 870),
  pair('BNB', 'BNB', 820, 1, 2, 0.022, 410),
  pair('DOGE', 'Dogecoin', 0.165, 5, 0, 0.042, 560),
  pair('ADA', 'Cardano', 0.52, 4, 0, 0.038, 210),
  pair('TRX', 'TRON', 0.27, 5, 0, 0.018, 95),
  pair('AVAX', 'Avalanche', 17.5, 3, 1, 0.041, 180),
  pair('LINK', 'Chainlink', 14.2, 3, 1, 0.039, 230),
  pair('SUI', 'Sui', 1.85, 4, 0, 0.05, 340),
  pair('TON', 'Toncoin', 1.9, 4, 1, 0.034, 60),
  pair('DOT', 'Polkadot', 2.6, 4, 1, 0.037, 75),
  pair('LTC', 'Litecoin', 86, 2, 1, 0.03, 160),
  pair('BCH', 'Bitcoin Cash', 540, 1, 2, 0.031, 110),
  pair('NEAR', 'NEAR Protocol', 1.9, 4, 1, 0.045, 85),
  pair('UNI', 'Uniswap', 6.4, 3, 1, 0.045, 90),
  pair('AAVE', 'Aave', 185, 2, 2, 0.043, 105),
  pair('APT', 'Aptos', 2.3, 4, 1, 0.044, 55),
  pair('ARB', 'Arbitrum', 0.24, 5, 0, 0.046, 70),
  pair('OP', 'Optimism', 0.36, 5, 0, 0.047, 48),
  pair('ATOM', 'Cosmos', 2.7, 4, 1, 0.036, 40),
  pair('ETC', 'Ethereum Classic', 14.5, 3, 1, 0.033, 52),
  pair('FIL', 'Filecoin', 1.5, 4, 1, 0.04, 61),
  pair('INJ', 'Injective', 5.8, 3, 1, 0.046, 45),
  pair('HBAR', 'Hedera', 0.14, 5, 0, 0.042, 88),
  pair('XLM', 'Stellar', 0.25, 5, 0, 0.037, 72),
  pair('WLD', 'Worldcoin', 0.64, 4, 0, 0.053, 66),
  pair('SEI', 'Sei', 0.15, 5, 0, 0.05, 42),
  pair('1000PEPE', 'Pepe (1000)', 0.0062, 7, 0, 0.056, 310),
];

const elsewhere = (exchange: string, premium: number, missing: readonly string[]) =>
  PAIRS.filter(({ base }) => !missing.includes(base)).map((each) => ({
    ...each,
    exchange,
    premium: Math.ceil(each.usualPrice * premium * 10 ** each.priceDecimals),
  }));

/** Other exchanges lack some coins, and trade the others at prices of their own. */
const LISTED: ReadonlyMap<string, readonly Pair[]> = new Map([
  [MAIN_EXCHANGE, PAIRS],
  ['binance', elsewhere('binance', 0.0001, ['INJ'])],
  ['okx', elsewhere('okx', 0.0002, ['SEI', 'HBAR'])],
  ['bitget', elsewhere('bitget', 0.0003, ['ETC', 'XLM', 'FIL'])],
]);

/** What an exchange trades; the main one when none is named. */
export const pairsOn = (exchange?: string | null): readonly Pair[] =>
  LISTED.get(exchange ? exchangeNamed(exchange).id : MAIN_EXCHANGE) ?? [];

/** The name comes from outside, where it may be missing whatever its type says. */
export function findPair(symbol: string, exchange?: string | null): Pair | undefined {
  const name = String(symbol).toUpperCase();
  return pairsOn(exchange).find((each) => each.symbol === name);
}

/** The pair with this name, or the refusal that the client knows. */
export function pairNamed(symbol: string, exchange?: string | null): Pair {
  const pair = findPair(symbol, exchange);
  if (!pair) throw refuse(404, 'PRICE_UNAVAILABLE', `No pair ${symbol}`);
  return pair;
}
