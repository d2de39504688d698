/*
 * Turns the watchlist's items into the tiles to show: it filters by symbol, sorts the matches,
 * then cuts the list unless it is unfolded or searched. It keeps no state and leaves `items`
 * unchanged, so it can run on every render.
 */
import { numberOrNull } from '#base/numberOrNull';
import type { WatchlistItem } from '#records/watchlist';

export const WATCHLIST_TILE_LIMIT = 16;

export const TILE_ORDERS = [
  { value: 'default', text: 'tradeWatchlist.sortDefault' },
  { value: 'gainers', text: 'tradeWatchlist.sortGainers' },
  { value: 'losers', text: 'tradeWatchlist.sortLosers' },
  { value: 'alpha', text: 'tradeWatchlist.sortAlpha' },
] as const;

export type TileOrder = (typeof TILE_ORDERS)[number]['value'];

type Item = Pick<WatchlistItem, 'symbol' | 'current_price' | 'change_24h_pct'>;

interface TilesView {
  readonly search: string;
  readonly order: TileOrder;
  /** Shows all tiles, not only the first ones. */
  readonly isWhole: boolean;
}

/** Items without a change come last in both directions. */
function byChange(direction: 1 | -1) {
  return (a: Item, b: Item): number => {
    const [one, other] = [numberOrNull(a.change_24h_pct), numberOrNull(b.change_24h_pct)];
    // Not multiplied by `direction`, which keeps missing values last both ways. If only `a` lacks
    // a change, 1 - 0 puts it after `b`; if both do, 0 keeps their order.
    if (one === null || other === null) return Number(one === null) - Number(other === null);
    return (one - other) * direction;
  };
}

/**
 * `default` has no entry, so its items keep the order they came in. For `gainers`, changes of 10
 * and 3.1 give (10 - 3.1) * -1 = -6.9, so 10 comes first.
 */
const COMPARE: { readonly [Order in TileOrder]?: (a: Item, b: Item) => number } = {
  gainers: byChange(-1),
  losers: byChange(1),
  alpha: (a, b) => a.symbol.localeCompare(b.symbol),
};

export function arrangeTiles<Entry extends Item>(items: readonly Entry[], { search, order, isWhole }: TilesView) {
  // An empty search matches every symbol, since each string includes the empty one.
  const wanted = search.trim().toUpperCase();
  const compare = COMPARE[order];
  const matching = items.filter(({ symbol }) => symbol.toUpperCase().includes(wanted));
  const found = compare ? matching.toSorted(compare) : matching;
  // A list of exactly 16 doesn't grow, as nothing would be hidden.
  const canGrow = wanted === '' && found.length > WATCHLIST_TILE_LIMIT;
  return { shown: canGrow && !isWhole ? found.slice(0, WATCHLIST_TILE_LIMIT) : found, found: found.length, canGrow };
}
