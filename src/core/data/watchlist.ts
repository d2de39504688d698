/*
 * Reads the user's watchlist and adds or removes pairs on it. Both mutations invalidate the key
 * under which the query stores the list, so a change shows up without waiting for the next poll.
 * An entry is identified by exchange and symbol together, since the same symbol may be listed on
 * two exchanges.
 */
import { addWatchlistItem, getWatchlist, removeWatchlistItem } from '#core/api/watchlist';
import { MISSING } from '#core/format/writeNumber';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { translate } from '#i18n/catalogue';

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
  // Names the symbol from the service's answer, which may lack it; removal takes it from its own
  // input.
  success: ({ symbol }) => translate('aksiBersama.pairDitambahWatchlist', { sym: symbol ?? MISSING }),
  invalidates: [['watchlist']],
  failure: 'aksiBersama.gagalTambahWatchlist',
});

export const removeFromWatchlistMutation = defineMutation({
  oneAtATime: ({ exchange, symbol }: PairToWatch) => [exchange, symbol],
  request: (token, { exchange, symbol }) => removeWatchlistItem(token, exchange, symbol),
  success: (_, { symbol }) => translate('aksiBersama.pairDihapusWatchlist', { sym: symbol }),
  invalidates: [['watchlist']],
  failure: 'aksiBersama.gagalHapusWatchlist',
});
