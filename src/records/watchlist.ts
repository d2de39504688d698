/*
 * Describes the list of watched pairs and the requests that read it, add a pair and remove one.
 * Adding sends exchange and symbol in the body; removing takes the symbol from the path and the
 * exchange from the query.
 */
import type { Unread } from './operation';
import type { DecimalText, IsoTime } from './units';

export interface WatchlistItem {
  readonly symbol: string;
  readonly exchange: string;
  readonly position: number;
  readonly created_at: IsoTime;
  readonly current_price: DecimalText | null;
  readonly change_24h_pct: DecimalText | null;
}

export interface Watchlist {
  readonly items: readonly WatchlistItem[];
  /** True while the user has chosen no pairs and the service shows its own selection. */
  readonly is_default: boolean;
}

export interface WatchlistOperations {
  'GET /watchlist': { answer: Watchlist };
  'POST /watchlist': {
    answer: { readonly symbol: string };
    body: { readonly exchange: string; readonly symbol: string };
  };
  'DELETE /watchlist/{symbol}': { answer: Unread; query: { readonly exchange: string } };
}
