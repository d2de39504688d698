/*
 * Reads and changes positions and orders, and places, previews or prepares trades. The token comes
 * first throughout, and ids go into the path. Optional texts in queries become undefined if they
 * are empty, so they count as missing.
 */
import type { ComputeSlRequest, OrderDraft, OrderRequest, SlTpPatch } from '#records/trading';
import type { DecimalText } from '#records/units';
import { callService, type Token } from './callService';

export const listPositions = (token: Token, exchange?: string, source?: string) =>
  callService('GET /positions', { token, query: { exchange: exchange || undefined, source: source || undefined } });

/** Closes the whole position at market. */
export const closePosition = (token: Token, id: string) =>
  callService('POST /positions/{id}/close', { token, path: { id } });
/**
 * The quantity stays text from caller to request. Turning it into a number could change it: '0.30'
 * would become 0.3.
 */
export const closePositionPartial = (token: Token, id: string, qty: DecimalText) =>
  callService('POST /positions/{id}/close-partial', { token, path: { id }, body: { qty } });
export const moveStopToBreakEven = (token: Token, id: string) =>
  callService('POST /positions/{id}/move-be', { token, path: { id } });
export const updatePositionSlTp = (token: Token, id: string, body: SlTpPatch) =>
  callService('PATCH /positions/{id}/sl-tp', { token, path: { id }, body });

/**
 * The filters are told apart by position alone, so pass undefined for those to skip. An empty
 * `cursor` counts as none, and the limit is 100 unless given.
 */
export const listOrders = (
  token: Token,
  status?: string,
  exchange?: string,
  pair?: string,
  cursor?: string,
  limit = 100,
) =>
  callService('GET /orders', {
    token,
    query: {
      status: status || undefined,
      exchange: exchange || undefined,
      pair: pair || undefined,
      cursor: cursor || undefined,
      limit,
    },
  });
export const listRejectedLimits = (token: Token, hours = 48) =>
  callService('GET /orders/rejected-limits', { token, query: { hours } });
/**
 * The id alone is not enough: the symbol is required as well and travels in the query.
 */
export const cancelOrder = (token: Token, id: string, symbol: string, exchange?: string) =>
  callService('DELETE /orders/{id}', { token, path: { id }, query: { symbol, exchange: exchange || undefined } });

export const placeTrade = (token: Token, body: OrderRequest) => callService('POST /trade/place', { token, body });
/**
 * Takes an `OrderDraft`, while `placeTrade` demands an `OrderRequest`.
 */
export const previewTrade = (token: Token, body: OrderDraft) => callService('POST /trade/preview', { token, body });
export const computeStopLoss = (token: Token, body: ComputeSlRequest) =>
  callService('POST /trade/compute-sl', { token, body });
