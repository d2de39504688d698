import { callService, type Token } from './callService';

export const listPositions = (token: Token, exchange?: string, source?: string) =>
  callService('GET /positions', { token, query: { exchange: exchange || undefined, source: source || undefined } });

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

export const cancelOrder = (token: Token, id: string, symbol: string, exchange?: string) =>
  callService('DELETE /orders/{id}', { token, path: { id }, query: { symbol, exchange: exchange || undefined } });
