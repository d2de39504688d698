import { MAIN_EXCHANGE } from '#records/exchanges';
import type { UnixSeconds } from '#records/units';
import { refuse } from '#service/http';
import { COINS } from './coins';
import { type ExchangeId, exchangeNamed } from './exchanges';
import { randomAt, seedOf } from './random';
import { HISTORY_START } from './timeframes';

/** A contract on one exchange. Prices and quantities are whole multiples of their last decimal. */
export interface Pair {
  readonly symbol: string;
  readonly exchange: string;
  readonly base: string;
  readonly name: string;
  /** Price around which its path swings. */
  readonly usualPrice: number;
  readonly priceDecimals: number;
  readonly quantityDecimals: number;
  /** Whether bots buy one step of quantity even if their money is not enough for it. Only set in backtests. */
  readonly sellsAStep?: boolean;
  /** Usual daily move, as a fraction. */
  readonly dailyMove: number;
  /** Usual daily volume, in millions of dollars. */
  readonly dailyMillions: number;
  /** Number of coins that exist. */
  readonly coins: number;
  /** Start of its first bar. */
  readonly listedSince: UnixSeconds;
  /** Maintenance margin, as a fraction of a position's value. Below it the position is liquidated. */
  readonly maintenanceRate: number;
  /** Premium over the main exchange's price, in price steps. */
  readonly premium: number;
}

/** Cheap coins are traded in whole pieces, expensive ones in small fractions. */
function quantityDecimals(price: number): number {
  if (price < 1) return 0;
  if (price < 150) return 1;
  return price < 10_000 ? 2 : 3;
}

interface Market {
  /** Premium over the main exchange's prices, as a fraction. */
  readonly premium: number;
  /** Volume as a multiple of the main exchange's. */
  readonly size: number;
  /** Coins that are not traded there. */
  readonly missing: readonly string[];
}

const MARKETS: { readonly [Exchange in ExchangeId]: Market } = {
  [MAIN_EXCHANGE]: { premium: 0, size: 1, missing: ['OKB', 'BGB'] },
  binance: { premium: 0.0001, size: 1.9, missing: ['INJ', 'OKB', 'BGB'] },
  okx: { premium: 0.0002, size: 0.6, missing: ['SEI', 'HBAR', 'BGB'] },
  bitget: { premium: 0.0003, size: 0.45, missing: ['ETC', 'XLM', 'FIL', 'OKB'] },
};

/** Listing dates of coins that are younger than the price history. */
const LISTED_LATE = new Map([['ASTER', Date.UTC(2026, 2, 2) / 1000]]);

function pairsOf(exchange: string, { premium, size, missing }: Market): readonly Pair[] {
  return COINS.filter(([base]) => !missing.includes(base)).map(([base, name, price, move, millions, coins]) => {
    const usualPrice = Number(price);
    const priceDecimals = price.length - price.indexOf('.') - 1;
    // Each exchange trades some coins more than the others do, and some less.
    const ownSize = exchange === MAIN_EXCHANGE ? 1 : 0.6 + 0.8 * randomAt(seedOf(exchange), seedOf(base));
    const dailyMillions = millions * size * ownSize;
    return {
      symbol: `${base}USDT`,
      exchange,
      base,
      name,
      usualPrice,
      priceDecimals,
      quantityDecimals: quantityDecimals(usualPrice),
      dailyMove: move / 100,
      dailyMillions,
      coins: coins * 1e6,
      listedSince: LISTED_LATE.get(base) ?? HISTORY_START,
      maintenanceRate: millions > 1000 ? 0.005 : 0.01,
      premium: Math.ceil(usualPrice * premium * 10 ** priceDecimals),
    };
  });
}

const LISTED = new Map(Object.entries(MARKETS).map(([exchange, market]) => [exchange, pairsOf(exchange, market)]));

/** Pairs of the main exchange. */
export const PAIRS = LISTED.get(MAIN_EXCHANGE) ?? [];

/** Pairs of an exchange; of the main one if none is given. */
export const pairsOn = (exchange?: string | null): readonly Pair[] =>
  LISTED.get(exchange ? exchangeNamed(exchange).id : MAIN_EXCHANGE) ?? [];

/** `symbol` comes from requests, where it can be missing despite its type. */
export function findPair(symbol: string, exchange?: string | null): Pair | undefined {
  const name = String(symbol).toUpperCase();
  return pairsOn(exchange).find((each) => each.symbol === name);
}

/** The pair with this name. Throws a refusal that the client knows if there is none. */
export function pairNamed(symbol: string, exchange?: string | null): Pair {
  const pair = findPair(symbol, exchange);
  if (!pair)
    throw refuse(404, 'PRICE_UNAVAILABLE', { id: `Tidak ada pair ${symbol}.`, en: `There is no pair ${symbol}.` });
  return pair;
}
