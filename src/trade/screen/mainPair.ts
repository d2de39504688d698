import { DEFAULT_PAIR_VIEW, type PairView, toPairView } from '#core/format/pairView';
import type { WatchlistItem } from '#records/watchlist';

/** A pair that isn't on the watchlist. Its price comes with its ticker. */
export const unwatchedPair = (sym: string): PairView =>
  toPairView({ symbol: sym, current_price: null, change_24h_pct: null });

/** The pair `symbol` with the watchlist's data. Without a symbol, the first watched pair, or the default one. */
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
