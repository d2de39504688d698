import { MAIN_EXCHANGE } from '#records/exchanges';
import type { UnixSeconds } from '#records/units';
import { refuse } from '#service/http';
import { COINS } from './coins';
import { exchangeNamed } from './exchanges';
import { randomAt, seedOf } from './random';
import { HISTORY_START } from './timeframes';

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
  /** Bots buy one step of quantity where their money is not enough for that. */
  readonly sellsAStep?: boolean;
  /** How far it moves on a common day, as a fraction. */
  readonly dailyMove: number;
  /** What is traded on a common day, in millions of dollars. */
  readonly dailyMillions: number;
  /** How many coins there are. */
  readonly coins: number;
  /** Its first bar begins then. */
  readonly listedSince: UnixSeconds;
  /** The share of a position's value that must stay as margin; below it the position is liquidated. */
  readonly maintenanceRate: number;
  /** How far its price lies above that of the main exchange, in steps of its last decimal. */
  readonly premium: number;
}

/** A cheap coin is traded by the whole piece, a dear one in small parts. */
function quantityDecimals(price: number): number {
  if (price < 1) return 0;
  if (price < 150) return 1;
  return price < 10_000 ? 2 : 3;
}

interface Market {
  /** How much dearer coins are than on the main exchange, as a fraction. */
  readonly premium: number;
  /** How many times as much is traded. */
  readonly size: number;
  /** The coins that are not traded there. */
  readonly missing: readonly string[];
}

const MARKETS: { readonly [exchange: string]: Market } = {
  [MAIN_EXCHANGE]: { premium: 0, size: 1, missing: ['OKB', 'BGB'] },
  binance: { premium: 0.0001, size: 1.9, missing: ['INJ', 'OKB', 'BGB'] },
  okx: { premium: 0.0002, size: 0.6, missing: ['SEI', 'HBAR', 'BGB'] },
  bitget: { premium: 0.0003, size: 0.45, missing: ['ETC', 'XLM', 'FIL', 'OKB'] },
};

/** This coin is new: when it was listed. */
const LISTED_LATE = new Map([['ASTER', Date.UTC(2026, 2, 2) / 1000]]);

function pairsOf(exchange: string, { premium, size, missing }: Market): readonly Pair[] {
  return COINS.filter(([base]) => !missing.includes(base)).map(([base, name, price, move, millions, coins]) => {
    const usualPrice = Number(price);
    const priceDecimals = price.length - price.indexOf('.') - 1;
    // Each exchange has coins that it trades more than others do.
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

/** Those of the main exchange. */
export const PAIRS = LISTED.get(MAIN_EXCHANGE) ?? [];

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
  if (!pair)
    throw refuse(404, 'PRICE_UNAVAILABLE', { id: `Tidak ada pair ${symbol}.`, en: `There is no pair ${symbol}.` });
  return pair;
}
