import { DEFAULT_PAIR_VIEW, type PairView, toPairView } from '#core/format/pairView';
import type { WatchlistItem } from '#records/watchlist';

/** A pair that is named but not watched: its price comes with its ticker. */
export const unwatchedPair = (sym: string): PairView =>
  toPairView({ symbol: sym, current_price: null, change_24h_pct: null });

/** The pair that the address names, as the watchlist knows it; else the first one of that. */
export function mainPair(
  symbol: string | null,
  exchange: string | null,
  watched: readonly WatchlistItem[] | undefined,
): PairView {
  if (!symbol) return watched?.[0] ? toPairView(watched[0]) : DEFAULT_PAIR_VIEW;
  const item = watched?.find((one) => one.symbol === symbol);
  const pair = item ? toPairView(item) : unwatchedPair(symbol);
  return exchange ? { ...pair, exchange } : pair;
}
