/*
 * Brings the watchlist, the pairs of an exchange and the two ranked lists into one row shape for
 * the picker. Each source gives rows with flags for failure and loading, and the tab picks one
 * source. The watchlist is read whatever the tab, since it also marks the rows of the other
 * sources and gives the count of favourites.
 */
import { numberOrNull } from '#base/numberOrNull';
import { allTickersQuery, pairsQuery, topMoversQuery, topVolumeQuery } from '#core/data/market';
import { watchlistQuery } from '#core/data/watchlist';
import { pairName } from '#core/format/pairName';
import { useServiceQuery } from '#core/query/useServiceQuery';

/**
 * `favorit` lists the watchlist, `populer` the top volumes, `top` the top movers and `semua` the
 * pairs of the exchange.
 */
export type PickerTab = 'favorit' | 'populer' | 'top' | 'semua';

export interface PickerRow {
  readonly symbol: string;
  readonly base: string;
  readonly price: number | null;
  /** Over 24 hours, in percent. */
  readonly change: number | null;
  readonly volume: number | null;
  readonly inWatchlist: boolean;
  /**
   * Exchange that the entry was saved under. Null if the pair isn't watched or its entry names no
   * exchange.
   */
  readonly watchlistExchange: string | null;
}

/**
 * What a source knows by itself. The two watchlist fields are added later, in one place for all
 * sources.
 */
type Figures = Pick<PickerRow, 'symbol' | 'base' | 'price' | 'change' | 'volume'>;

interface Source {
  readonly rows: readonly Figures[];
  /** False if only a refetch has failed. */
  readonly hasFailed: boolean;
  readonly isLoading: boolean;
}

/** Rows that a tab of the picker lists, in the order of their source. */
export function usePickerRows(tab: PickerTab, exchange: string) {
  const watchlist = useServiceQuery(watchlistQuery());
  const watched = watchlist.data?.items;
  // Hooks must run in the same order on each render, so this one is called on the other tabs too,
  // with an empty exchange.
  const all = useAllPairs(tab === 'semua' ? exchange : '');
  // Asks for `populer` on each tab but `top`, so a visit to the favourites doesn't change the
  // query.
  const curated = useCuratedPairs(tab === 'top' ? 'top' : 'populer', exchange);
  const favourites: Source = {
    rows: (watched ?? []).map(({ symbol, current_price, change_24h_pct }) => ({
      symbol,
      base: pairName(symbol).base,
      price: numberOrNull(current_price),
      change: numberOrNull(change_24h_pct),
      volume: null,
    })),
    hasFailed: watchlist.isLoadingError,
    isLoading: watchlist.isPending,
  };
  const source = tab === 'favorit' ? favourites : tab === 'semua' ? all : curated;

  // Keyed by the symbol alone: if a symbol is saved under two exchanges, the later entry wins. The
  // map is empty while the watchlist loads, so no star is filled yet.
  const exchanges = new Map(watched?.map((item) => [item.symbol, item.exchange]));
  const rows = source.rows.map(
    (row): PickerRow => ({
      ...row,
      inWatchlist: exchanges.has(row.symbol),
      watchlistExchange: exchanges.get(row.symbol) || null,
    }),
  );
  // The flags are those of the chosen source, so a failed watchlist doesn't hide the other tabs.
  // The count is undefined, not 0, until the watchlist is there.
  return { ...source, rows, watchedCount: watched?.length };
}

/** Requests nothing without an exchange. */
function useAllPairs(exchange: string): Source {
  const pairs = useServiceQuery(pairsQuery(exchange, undefined, 1000));
  const answer = useServiceQuery(allTickersQuery(exchange));
  // Placeholder data may hold the prices of another exchange.
  const tickers = answer.isPlaceholderData ? undefined : answer.data?.tickers;
  // The pairs decide which rows exist. One without a ticker stays listed, with null figures.
  const rows = (pairs.data ?? []).map(({ symbol, base }) => {
    const ticker = tickers?.[symbol];
    return {
      symbol,
      base,
      price: numberOrNull(ticker?.last_price),
      change: numberOrNull(ticker?.price_24h_pct),
      volume: numberOrNull(ticker?.turnover_24h),
    };
  });
  // Failed or late tickers don't count here, since the names can be listed and chosen without
  // prices.
  return { rows, hasFailed: pairs.isLoadingError, isLoading: pairs.isPending };
}

function useCuratedPairs(list: 'top' | 'populer', exchange: string): Source {
  const query = list === 'top' ? topMoversQuery : topVolumeQuery;
  const { data, isLoadingError, isPending, isPlaceholderData } = useServiceQuery(query(100, exchange || undefined));
  // Placeholder data may hold the other list.
  const rows = (isPlaceholderData ? [] : (data ?? [])).map((pair) => ({
    symbol: pair.symbol,
    base: pair.base,
    price: numberOrNull(pair.last_price),
    change: numberOrNull(pair.price_24h_pct),
    volume: numberOrNull(pair.turnover_24h),
  }));
  // Withheld placeholder rows count as loading, or else the empty list would read as a result.
  return { rows, hasFailed: isLoadingError, isLoading: isPending || isPlaceholderData };
}
