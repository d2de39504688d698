import { numberOrNull } from '#base/numberOrNull';
import { pairName } from '#core/format/pairName';
import type { AllTickers, MarketPair } from '#records/market';
import type { WatchlistItem } from '#records/watchlist';

/** A pair with its market data; null while unknown. */
export interface MarketRow {
  readonly id: string;
  readonly symbol: string;
  readonly base: string;
  /** Exchange of the pair, if it is not that of the list. */
  readonly exchange?: string;
  readonly price: number | null;
  /** Over 24 hours, in percent. */
  readonly change: number | null;
  /** Over 24 hours, in dollars. */
  readonly turnover: number | null;
}

export const MARKET_VIEWS = ['popular', 'all', 'watchlist', 'gainers', 'losers'] as const;
export type MarketView = (typeof MARKET_VIEWS)[number];

export function marketRows(
  pairs: readonly MarketPair[],
  tickers: AllTickers['tickers'] | undefined,
): readonly MarketRow[] {
  return pairs.map(({ symbol, base }) => {
    const ticker = tickers?.[symbol];
    return {
      id: symbol,
      symbol,
      base: base || pairName(symbol).base,
      price: numberOrNull(ticker?.last_price),
      change: numberOrNull(ticker?.price_24h_pct),
      turnover: numberOrNull(ticker?.turnover_24h),
    };
  });
}

const changeOf = (row: MarketRow) => row.change ?? 0;
const byRise = (one: MarketRow, other: MarketRow) => changeOf(other) - changeOf(one);

/** Pairs with the best and the worst change within 24 hours. Both can be gains or losses. */
export function topMovers(rows: readonly MarketRow[]) {
  const known = rows.filter(({ change }) => change !== null).toSorted(byRise);
  return { gainer: known[0], loser: known.at(-1) };
}

/** Rows of a view, in its order. */
export function rowsOfView(
  view: MarketView,
  rows: readonly MarketRow[],
  watched: readonly WatchlistItem[],
): readonly MarketRow[] {
  if (view === 'watchlist') return watchedRows(rows, watched);
  if (view === 'gainers') return rows.filter((row) => changeOf(row) > 0).toSorted(byRise);
  if (view === 'losers') return rows.filter((row) => changeOf(row) < 0).toSorted((one, other) => byRise(other, one));
  const size = (row: MarketRow) => (view === 'popular' ? (row.turnover ?? 0) : Math.abs(changeOf(row)));
  return rows.toSorted((one, other) => size(other) - size(one));
}

/** Rows of the watchlist. It can contain pairs of other exchanges, and has prices of its own. */
function watchedRows(rows: readonly MarketRow[], watched: readonly WatchlistItem[]): readonly MarketRow[] {
  const bySymbol = new Map(rows.map((row) => [row.symbol, row]));
  return watched.map(({ symbol, exchange, current_price, change_24h_pct }) => {
    const row = bySymbol.get(symbol);
    return {
      id: `${exchange} ${symbol}`,
      symbol,
      base: pairName(symbol).base,
      exchange: row ? undefined : exchange,
      price: numberOrNull(current_price) ?? row?.price ?? null,
      change: numberOrNull(change_24h_pct) ?? row?.change ?? null,
      turnover: row?.turnover ?? null,
    };
  });
}

/** Filters rows by coin or symbol. `wanted` must be in capitals. */
export const searchRows = (rows: readonly MarketRow[], wanted: string): readonly MarketRow[] =>
  wanted ? rows.filter(({ symbol, base }) => base.includes(wanted) || symbol.includes(wanted)) : rows;
