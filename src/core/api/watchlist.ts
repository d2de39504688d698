/*
 * Reads the user's watchlist, and adds or removes items.
 */
import type { PartOf } from '#records/operations';
import { callService, type Token } from './callService';

export const getWatchlist = (token: Token) => callService('GET /watchlist', { token });
export const addWatchlistItem = (token: Token, body: PartOf<'POST /watchlist', 'body'>) =>
  callService('POST /watchlist', { token, body });
/**
 * An item has no id here: the symbol in the path and the exchange in the query name it together.
 */
export const removeWatchlistItem = (token: Token, exchange: string, symbol: string) =>
  callService('DELETE /watchlist/{symbol}', { token, path: { symbol }, query: { exchange } });
