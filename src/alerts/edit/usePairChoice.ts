import { useMemo, useState } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { pairsQuery, tickerQuery } from '#core/data/market';
import { watchlistQuery } from '#core/data/watchlist';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { resolvePairQuery } from '#engines/alerts/resolvePairQuery';

/** Enough for all pairs of an exchange. */
const MOST_PAIRS = 1000;

/** Finds the pair that the user types among those of an exchange. */
export function usePairChoice(exchange: string) {
  const [query, setQuery] = useState('');
  const [picked, setPicked] = useState<string | null>(null);
  const { data: catalog, isPending } = useServiceQuery(pairsQuery(exchange, undefined, MOST_PAIRS));
  const watched = useServiceQuery(watchlistQuery()).data?.items;
  const { candidates } = useMemo(
    () => resolvePairQuery(query, catalog ?? [], watched?.map(({ symbol }) => symbol) ?? []),
    [query, catalog, watched],
  );
  const only = candidates.length === 1 ? candidates[0] : undefined;
  const found = (picked !== null && candidates.includes(picked) ? picked : only) ?? null;
  const price = numberOrNull(useServiceQuery(tickerQuery(found ?? undefined, exchange)).data?.last_price);
  const typed = query.trim().toUpperCase();
  return {
    exchange,
    query,
    type(text: string) {
      setQuery(text.toUpperCase());
      setPicked(null);
    },
    pick: setPicked,
    candidates,
    found,
    /** Market price of the found pair. */
    price,
    isWatched: watched?.some(({ symbol }) => symbol === found) ?? false,
    isLoading: isPending,
    /** Without a list of pairs, the service has to resolve the typed text. */
    hasCatalog: Boolean(catalog?.length),
    /** Symbol to send: the found pair, else the typed text. Empty while several pairs fit. */
    pair: found ?? (candidates.length > 1 ? '' : typed),
  };
}
