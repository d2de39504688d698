import type { DecimalText, KeyMode, Percent, TimeframeCode, UnixMs, UnixSeconds } from './units';

export interface Exchange {
  readonly id: string;
  readonly name: string;
  readonly modes: readonly KeyMode[];
  readonly is_default: boolean;
  readonly quote_currency_actual: string;
}

/** One price bar; `time` is when it opened. */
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
  readonly last_price: number | DecimalText;
  readonly index_price: number | DecimalText;
  readonly mark_price: number | DecimalText;
  readonly price_24h_pct: Percent | DecimalText;
  readonly high_24h: number | DecimalText;
  readonly low_24h: number | DecimalText;
  readonly turnover_24h: number | DecimalText;
  readonly open_interest: number | DecimalText;
  readonly funding_rate: Percent | DecimalText;
  readonly next_funding_time: UnixMs;
  readonly bid_price: number | DecimalText;
  readonly ask_price: number | DecimalText;
  /** Maintenance margin rate. */
  readonly mmr?: number | DecimalText;
}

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

interface CandleQuery {
  readonly symbol: string;
  readonly tf: TimeframeCode;
  readonly limit: number;
  readonly exchange?: string;
  /** The newest bar to answer, included. */
  readonly until?: UnixSeconds;
}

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
}
