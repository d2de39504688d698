/*
 * Lists, creates and deletes webhook tokens.
 */
import { callService, type Token } from './callService';

export const listWebhookTokens = (token: Token) => callService('GET /webhook/tokens', { token });
/**
 * An empty or missing label is sent as null, so the field is present in the body.
 */
export const createWebhookToken = (token: Token, label?: string | null) =>
  callService('POST /webhook/tokens', { token, body: { label: label || null } });
export const deleteWebhookToken = (token: Token, id: string) =>
  callService('DELETE /webhook/tokens/{id}', { token, path: { id } });
