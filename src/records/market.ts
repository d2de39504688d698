/*
 * Describes what the market-data operations send and answer: bars, prices, pair lists, sentiment
 * and chart ratings. These are types only, so nothing here checks an answer at run time. The
 * `MarketOperations` table ties method and path to answer and query, and `Operations` merges it
 * with the tables of the other areas. Apart from the rating, its operations are called without a
 * token.
 */
import type { Empty } from './operation';
import type { DecimalText, IsoTime, KeyMode, Numeric, Percent, TimeframeCode, UnixMs, UnixSeconds } from './units';

export interface Exchange {
  readonly id: string;
  readonly name: string;
  readonly modes: readonly KeyMode[];
  readonly is_default: boolean;
  readonly quote_currency_actual: string;
}

/** One bar; `time` is its opening time. */
export interface Candle {
  readonly time: UnixSeconds;
  readonly open: number;
  readonly high: number;
  readonly low: number;
  readonly close: number;
  readonly volume: number;
}

export interface MarketPair {
  readonly symbol: string;
  readonly base: string;
  readonly name?: string;
}

export interface Ticker {
  readonly last_price: Numeric;
  readonly index_price: Numeric;
  readonly mark_price: Numeric;
  /**
   * Either a number or decimal text, so convert it before calculating: `'1.5' + 1` gives '1.51'.
   */
  readonly price_24h_pct: Percent | DecimalText;
  readonly high_24h: Numeric;
  readonly low_24h: Numeric;
  readonly turnover_24h: Numeric;
  readonly open_interest: Numeric;
  readonly funding_rate: Percent | DecimalText;
  /**
   * In milliseconds, unlike the other times of this file, which are seconds or ISO text.
   */
  readonly next_funding_time: UnixMs;
  readonly bid_price: Numeric;
  readonly ask_price: Numeric;
  /** Maintenance margin rate. */
  readonly mmr?: Numeric;
}

/**
 * Looking up a symbol that isn't in `tickers` gives undefined, whatever the index signature
 * suggests. `at` is one time for the whole table, not one per symbol.
 */
export interface AllTickers {
  readonly tickers: {
    readonly [symbol: string]: {
      readonly last_price: number;
      readonly price_24h_pct: Percent;
      readonly turnover_24h: number;
    };
  };
  readonly at: UnixSeconds;
}

/** A pair of the lists "top movers" and "top volume". */
export interface CuratedPair {
  readonly symbol: string;
  readonly base: string;
  readonly last_price: number;
  readonly price_24h_pct: Percent;
  readonly turnover_24h: number;
}

/** Sentiment of the whole market. Figures are missing while the service has none. */
export interface MarketSentiment {
  /** 0 (extreme fear) to 100 (extreme greed). */
  readonly fear_greed?: number | null;
  readonly fear_greed_label?: string | null;
  /** Newest first. */
  readonly fear_greed_sparkline?: readonly number[] | null;
  readonly data_source?: string | null;
  readonly as_of?: IsoTime | null;
  /** In trillions of dollars. */
  readonly market_cap_24h?: Numeric | null;
  readonly market_cap_pct?: Numeric | null;
  readonly btc_dominance?: Numeric | null;
  readonly eth_dominance?: Numeric | null;
  readonly altcoin_index?: Numeric | null;
  readonly news_high_impact?: number | null;
  readonly trend_7d?: string | null;
  /** In billions of dollars. */
  readonly total_volume_24h?: Numeric | null;
  readonly active_cryptos?: number | null;
}

/**
 * A figure may be absent or null, and `!= null` covers both. A truthiness test would also drop a
 * real 0, such as an unchanged price in `chg_1h`.
 */
export interface HeatmapCoin {
  readonly market_cap?: number | null;
  readonly volume?: number | null;
  readonly price?: number | null;
  readonly chg_1h?: Percent | null;
  readonly chg_24h?: Percent | null;
  readonly chg_7d?: Percent | null;
  readonly chg_30d?: Percent | null;
  readonly name?: string | null;
  readonly rank?: number | null;
}

export interface CoinHeatmapData {
  /** Keys are coins in capitals: `BTC`. */
  readonly coins: { readonly [base: string]: HeatmapCoin };
  readonly data_source: string;
  readonly as_of: IsoTime | null;
}

export interface TechnicalRating {
  readonly label: 'STRONG_BUY' | 'BUY' | 'NEUTRAL' | 'SELL' | 'STRONG_SELL';
  readonly side: 'bullish' | 'bearish' | 'neutral';
  readonly ticker: string;
  readonly score: number;
}

interface CuratedQuery {
  readonly limit: number;
  readonly exchange?: string;
}

/**
 * `until` includes the bar that opens at that time. To page back through 15-minute bars whose
 * oldest opens at 1700000100, ask for 1699999200 (900 seconds less), or that bar comes twice. The
 * CSV download shares this query but can't set `until`.
 */
interface CandleQuery {
  readonly symbol: string;
  readonly tf: TimeframeCode;
  readonly limit: number;
  readonly exchange?: string;
  /** Opening time of the newest bar to return. */
  readonly until?: UnixSeconds;
}

/**
 * The keys are more than labels: `PathNames` reads the names in braces from them, so `{symbol}`
 * yields "symbol", and renaming it changes the path's parameter. An entry that doesn't fit
 * `Operation` fails to compile at `OperationKey`.
 */
export interface MarketOperations {
  'GET /markets/exchanges': { answer: readonly Exchange[]; bearer: 'none' };
  'GET /markets/pairs': {
    answer: readonly MarketPair[];
    query: { readonly exchange?: string; readonly search?: string; readonly limit: number };
    bearer: 'none';
  };
  'GET /markets/pair/{symbol}': { answer: Ticker; query: { readonly exchange?: string }; bearer: 'none' };
  'GET /markets/all-tickers': { answer: AllTickers; query: { readonly exchange?: string }; bearer: 'none' };
  'GET /markets/candles': { answer: readonly Candle[]; query: CandleQuery; bearer: 'none' };
  /** A CSV file. The browser downloads it from its URL. */
  'GET /markets/candles/download': { answer: Empty; query: Omit<CandleQuery, 'until'>; bearer: 'none' };
  'GET /markets/curated-pairs/top-movers': { answer: readonly CuratedPair[]; query: CuratedQuery; bearer: 'none' };
  'GET /markets/curated-pairs/top-volume': { answer: readonly CuratedPair[]; query: CuratedQuery; bearer: 'none' };
  'GET /markets/sentiment': { answer: MarketSentiment; bearer: 'none' };
  'GET /markets/heatmap': { answer: CoinHeatmapData; bearer: 'none' };
  'GET /markets/tv-rating': {
    /**
     * The type allows `enabled` to be true while `rating` is null, so check the rating itself.
     */
    answer: { readonly enabled: boolean; readonly rating: TechnicalRating | null };
    query: { readonly symbol: string; readonly tf: TimeframeCode; readonly exchange?: string };
  };
}
