/*
 * Sends the requests under `/dca-paper`, which deploy and steer DCA bots and read their list and
 * history. The token is the last parameter throughout, after the id or the body. Each function
 * returns the promise of `callService` unchanged.
 */
import type { DcaDeployRequest } from '#records/dcaBots';
import { callService, type Token } from './callService';

export const listPaperDcaBots = (token: Token) => callService('GET /dca-paper', { token });
/**
 * The body goes out as given, with no check of its values here.
 */
export const deployPaperDcaBot = (body: DcaDeployRequest, token: Token) =>
  callService('POST /dca-paper/deploy', { token, body });
export const pausePaperDcaBot = (id: string, token: Token) =>
  callService('PATCH /dca-paper/{id}/pause', { token, path: { id } });
export const resumePaperDcaBot = (id: string, token: Token) =>
  callService('PATCH /dca-paper/{id}/resume', { token, path: { id } });
export const stopPaperDcaBot = (id: string, token: Token) =>
  callService('PATCH /dca-paper/{id}/stop', { token, path: { id } });
export const deletePaperDcaBot = (id: string, token: Token) =>
  callService('DELETE /dca-paper/{id}', { token, path: { id } });
export const getPaperDcaHistory = (token: Token) => callService('GET /dca-paper/history', { token });
