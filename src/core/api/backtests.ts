/*
 * Starts a backtest and fetches one by its id; the token comes last in both functions.
 */
import type { PartOf } from '#records/operations';
import { callService, type Token } from './callService';

export const runBacktest = (body: PartOf<'POST /backtest/run', 'body'>, token: Token) =>
  callService('POST /backtest/run', { token, body });
export const getBacktest = (id: string, token: Token) => callService('GET /backtest/{id}', { token, path: { id } });
