import { addWatchlistItem, getWatchlist, removeWatchlistItem } from '#core/api/watchlist';
import { actionText } from '#core/query/actionText';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';

export const watchlistQuery = () =>
  defineQuery({
    key: ['watchlist'],
    fetch: getWatchlist,
    staleTime: 15_000,
    poll: 30_000,
    refetchOnWindowFocus: true,
  });

interface PairToWatch {
  readonly exchange: string;
  readonly symbol: string;
}

export const addToWatchlistMutation = defineMutation({
  oneAtATime: ({ exchange, symbol }: PairToWatch) => [exchange, symbol],
  request: addWatchlistItem,
  success: ({ symbol }) => actionText('aksiBersama.pairDitambahWatchlist', { sym: symbol }),
  invalidates: [['watchlist']],
  failure: 'aksiBersama.gagalTambahWatchlist',
});

export const removeFromWatchlistMutation = defineMutation({
  oneAtATime: ({ exchange, symbol }: PairToWatch) => [exchange, symbol],
  request: (token, { exchange, symbol }) => removeWatchlistItem(token, exchange, symbol),
  success: (_, { symbol }) => actionText('aksiBersama.pairDihapusWatchlist', { sym: symbol }),
  invalidates: [['watchlist']],
  failure: 'aksiBersama.gagalHapusWatchlist',
});
