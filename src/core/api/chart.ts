/*
 * Binds the endpoints for chart exports, drawings and the replay's state to `callService`.
 */
import type { ReplayState, StoredDrawing } from '#records/chart';
import { callService, type Token } from './callService';

interface Options {
  /**
   * With a signal, the time limit of `callService` no longer applies.
   */
  readonly signal?: AbortSignal;
}

export const getChartExport = (token: Token, include?: string) =>
  callService('GET /chart/export', { token, query: { include: include || undefined } });
export const getChartDrawings = (token: Token, symbol: string) =>
  callService('GET /chart/drawings', { token, query: { symbol } });
/**
 * The symbol goes into the query and the drawings into the body, where an empty list is still
 * sent. `keepalive` lets a save outlive the page.
 */
export const saveChartDrawings = (
  token: Token,
  symbol: string,
  drawings: readonly StoredDrawing[],
  options?: { readonly keepalive?: boolean },
) => callService('PUT /chart/drawings', { token, query: { symbol }, body: { drawings }, ...options });

export const getReplayState = (token: Token, options?: Options) =>
  callService('GET /replay/state', { token, ...options });
export const saveReplayState = (token: Token, state: ReplayState, options?: Options) =>
  callService('PUT /replay/state', { token, body: { state }, ...options });
