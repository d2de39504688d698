/*
 * Sends the requests that run grid bots, read their events and fetch figures about ranges,
 * minimums and capital. Each function names an operation by method and path and hands it to
 * `callService` with the token and the parts of the request; the promise goes back to the caller
 * unchanged. No state is kept here between calls. In the functions that act on one bot, the token
 * comes after the id or the body, while `suggestGridRange` takes it first.
 */
import type { GridDeployRequest, GridUpdateRequest } from '#records/gridBots';
import type { PartOf } from '#records/operations';
import { callService, type Token } from './callService';

export interface EventsWanted {
  /** Types of events, separated by commas; all types if missing. */
  readonly events?: string;
  /**
   * Handed on unchanged, unlike `events`, whose empty text counts as missing.
   */
  readonly limit?: number;
}

export const listGridBots = (token: Token) => callService('GET /grid', { token });
export const deployGridBot = (body: GridDeployRequest, token: Token) =>
  callService('POST /grid/deploy', { token, body });
export const updateGridBot = (id: string, body: GridUpdateRequest, token: Token) =>
  callService('PATCH /grid/{id}', { token, path: { id }, body });
export const deleteGridBot = (id: string, token: Token) => callService('DELETE /grid/{id}', { token, path: { id } });

export const activateGridBot = (id: string, token: Token) =>
  callService('PATCH /grid/{id}/activate', { token, path: { id } });
export const pauseGridBot = (id: string, token: Token) =>
  callService('PATCH /grid/{id}/pause', { token, path: { id } });
export const resumeGridBot = (id: string, token: Token) =>
  callService('PATCH /grid/{id}/resume', { token, path: { id } });
/** Stops the bot. Its positions stay open. */
export const stopGridBot = (id: string, token: Token) => callService('PATCH /grid/{id}/stop', { token, path: { id } });
/** Closes everything at market, and resets the bot to before its activation. */
export const stopCloseGridBot = (id: string, token: Token) =>
  callService('PATCH /grid/{id}/stop-close', { token, path: { id } });

/**
 * The default `{}` lets callers leave out the filter. An empty `events` becomes undefined and so
 * asks for all types.
 */
export const listGridBotEvents = (id: string, token: Token, { events, limit }: EventsWanted = {}) =>
  callService('GET /grid/{id}/events', { token, path: { id }, query: { events: events || undefined, limit } });

/**
 * An empty `exchange` becomes undefined, so it counts as not chosen; the other three values go out
 * as given.
 */
export const suggestGridRange = (
  token: Token,
  { pair, tf, exchange, mult }: PartOf<'GET /grid/suggest-range', 'query'>,
) => callService('GET /grid/suggest-range', { token, query: { pair, tf, exchange: exchange || undefined, mult } });
export const checkGridPortfolio = (exchange: string, token: Token) =>
  callService('GET /grid/portfolio-check', { token, query: { exchange } });
export const getGridMinSpec = (pair: string, exchange: string, token: Token) =>
  callService('GET /grid/min-spec', { token, query: { pair, exchange } });
export const getGridMinSpecsBulk = (exchange: string, token: Token) =>
  callService('GET /grid/min-specs-bulk', { token, query: { exchange } });
export const getGridAggregateCapital = (exchange: string, token: Token) =>
  callService('GET /grid/aggregate-capital', { token, query: { exchange } });
