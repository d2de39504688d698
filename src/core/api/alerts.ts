/*
 * Binds the endpoints for alerts, their fired events and zone watches to `callService`. The
 * operation's key decides which path names, query and body the compiler accepts, and the answer's
 * type. No function here takes a signal, so the time limit of `callService` covers them all.
 */
import type { AlertPatch, AlertType, NewAlert, NewProximityAlert, NewZoneWatch } from '#records/alerts';
import type { IsoTime } from '#records/units';
import { callService, type Token } from './callService';

export const listAlerts = (token: Token, type?: AlertType) => callService('GET /alerts', { token, query: { type } });
export const createAlert = (token: Token, body: NewAlert) => callService('POST /alerts', { token, body });
export const createProximityAlert = (token: Token, body: NewProximityAlert) =>
  callService('POST /alerts/proximity', { token, body });
/**
 * Sends the wanted state instead of a request to flip it, so repeating the call asks for the same
 * state.
 */
export const toggleAlert = (token: Token, id: string, enabled: boolean) =>
  callService('PATCH /alerts/{id}/toggle', { token, path: { id }, body: { enabled } });
export const updateAlert = (token: Token, id: string, body: AlertPatch) =>
  callService('PATCH /alerts/{id}', { token, path: { id }, body });
export const deleteAlert = (token: Token, id: string) => callService('DELETE /alerts/{id}', { token, path: { id } });

/**
 * An empty `since` is passed as `undefined`, so it does not become a filter with an empty value.
 */
export const listAlertEvents = (token: Token, since?: IsoTime, limit = 50) =>
  callService('GET /alerts/events', { token, query: { since: since || undefined, limit } });
/** Takes the `alert_id` of a fired event. */
export const getAlertProgression = (token: Token, id: string, limit = 500) =>
  callService('GET /alerts/events/{id}/progression', { token, path: { id }, query: { limit } });
/**
 * The keywords travel as one text, `['btc', 'etf']` as `btc,etf`, so a comma inside a keyword
 * could not be told from a separator.
 */
export const getNewsMatches = (token: Token, keywords: readonly string[], symbol = '', limit = 15) =>
  callService('GET /alerts/news-matches', {
    token,
    query: { keywords: keywords.join(','), limit, symbol: symbol || undefined },
  });

export const listZoneWatches = (token: Token, status?: string) =>
  callService('GET /alerts/zone-watch', { token, query: { status: status || undefined } });
export const createZoneWatch = (token: Token, body: NewZoneWatch) =>
  callService('POST /alerts/zone-watch', { token, body });
/**
 * Takes nothing but `enabled`; the other settings of a watch cannot be changed through this
 * function.
 */
export const updateZoneWatch = (token: Token, id: string, body: { readonly enabled: boolean }) =>
  callService('PATCH /alerts/zone-watch/{id}', { token, path: { id }, body });
export const deleteZoneWatch = (token: Token, id: string) =>
  callService('DELETE /alerts/zone-watch/{id}', { token, path: { id } });
