import { callService, type Token } from './callService';

export const listPositions = (token: Token, exchange?: string, source?: string) =>
  callService('GET /positions', { token, query: { exchange: exchange || undefined, source: source || undefined } });

export const cancelOrder = (token: Token, id: string, symbol: string, exchange?: string) =>
  callService('DELETE /orders/{id}', { token, path: { id }, query: { symbol, exchange: exchange || undefined } });
