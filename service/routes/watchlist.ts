/*
 * Serves the watchlist of a user, with current prices. A stored list of `null` means that the user
 * has never changed it, and `listOf` then supplies a proposal for the preferred exchange. The
 * first addition or removal stores the resulting list, proposal included, and from then on the
 * proposal no longer plays a part. Both changes go through `change`, which also notifies the user.
 */
import BigNumber from 'bignumber.js';
import { MAIN_EXCHANGE } from '#records/exchanges';
import type { WatchlistItem } from '#records/watchlist';
import { type Routes, refuse } from '#service/http';
import type { Access } from '#service/people/createAccess';
import type { WatchedPair } from '#service/people/people';
import type { Prices } from '#service/prices/createPrices';
import { PAIRS, pairNamed } from '#service/prices/pairs';
import { readText } from '#service/readText';
import type { Sockets } from '#service/sockets';
import { decimalText } from '#service/world/decimalText';

/** Watchlist that the service proposes until the user changes it. */
const proposed = (exchange: string): readonly WatchedPair[] =>
  PAIRS.slice(0, 6).map(({ symbol }) => ({ exchange, symbol, since: null }));

export function watchlistRoutes({ people, now }: Access, prices: Prices, tell: Sockets['tell']): Routes {
  function listOf(user: string): readonly WatchedPair[] {
    const { watchlist, profile } = people.get(user);
    // Just a missing list falls back to the proposal. An empty one is the user's own and stays
    // empty.
    return watchlist ?? proposed(profile.preferred_exchange ?? MAIN_EXCHANGE);
  }

  /** Stores a changed list, which is the user's own from then on. */
  function change(user: string, watchlist: readonly WatchedPair[]): void {
    // Stored before the message goes out, so a page that reloads on it gets the new list.
    people.change(user, { watchlist });
    tell(user, { type: 'watchlist_changed' });
  }

  // `position` is the index that `map` passes, counted from 0. Proposed pairs have no date of
  // their own and get a fixed one.
  function toItem({ exchange, symbol, since }: WatchedPair, position: number): WatchlistItem {
    const { last_price, price_24h_pct } = prices.ticker(pairNamed(symbol, exchange));
    return {
      symbol,
      exchange,
      position,
      created_at: since ?? '2026-01-05T02:00:00.000Z',
      current_price: decimalText(new BigNumber(last_price)),
      change_24h_pct: decimalText(new BigNumber(price_24h_pct)),
    };
  }

  return {
    'GET /watchlist': ({ caller }) => ({
      items: listOf(caller.id).map(toItem),
      is_default: people.get(caller.id).watchlist === null,
    }),

    'POST /watchlist': ({ caller, body }) => {
      const { symbol, exchange } = pairNamed(readText('symbol', body.symbol), readText('exchange', body.exchange));
      const isThere = isPair(exchange, symbol);
      // Checks the stored list alone. A pair that is merely proposed may be added, since the user
      // has not chosen it yet.
      if (people.get(caller.id).watchlist?.some(isThere))
        throw refuse(409, 'WATCHLIST_DUPLICATE', {
          id: `${symbol} sudah ada di watchlist.`,
          en: `${symbol} is in the watchlist already.`,
        });
      // Takes a proposed pair out before it is appended with a date. Adding one of the six
      // proposed pairs therefore leaves six, with that one last; adding another gives seven.
      const others = listOf(caller.id).filter((each) => !isThere(each));
      change(caller.id, [...others, { exchange, symbol, since: new Date(now()).toISOString() }]);
      return { symbol };
    },

    'DELETE /watchlist/{symbol}': ({ caller, path, query }) => {
      // Removal works on the proposal too: taking one of its six pairs away stores the other five.
      const list = listOf(caller.id);
      const isMeant = isPair(query.exchange, path.symbol);
      if (!list.some(isMeant))
        throw refuse(404, 'WATCHLIST_NOT_FOUND', {
          id: `${path.symbol} tidak ada di watchlist.`,
          en: `${path.symbol} is not in the watchlist.`,
        });
      change(
        caller.id,
        list.filter((each) => !isMeant(each)),
      );
      return { symbol: path.symbol };
    },
  };
}

/**
 * A constant may stand below its users here, because the handlers run only after the whole module
 * has been loaded.
 */
const isPair = (exchange: string, symbol: string) => (each: WatchedPair) =>
  each.exchange === exchange && each.symbol === symbol;
