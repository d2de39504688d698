/*
 * Binds the endpoints for exchanges and users' API keys to `callService`. A stored key is
 * addressed by its exchange and mode, and for deletion also by its slot.
 */
import type { PartOf } from '#records/operations';
import type { AccountMode, KeyMode, KeySlot } from '#records/units';
import { callService, type Token } from './callService';

/** All exchanges, or only those for which users can already connect keys. */
export const getExchangeList = (token: Token, implementedOnly = false) =>
  callService('GET /exchanges/list', { token, query: { implemented_only: implementedOnly || undefined } });

export const listApiCredentials = (token: Token) => callService('GET /profile/api-credentials', { token });
export const addApiCredential = (token: Token, body: PartOf<'POST /profile/api-credentials', 'body'>) =>
  callService('POST /profile/api-credentials', { token, body });
/**
 * Applies to the exchange as a whole: unlike the deletion, it names no `mode`.
 */
export const setCredentialAccountMode = (token: Token, exchange: string, accountMode: AccountMode) =>
  callService('PATCH /profile/api-credentials/{exchange}/account-mode', {
    token,
    path: { exchange },
    body: { account_mode: accountMode },
  });
/**
 * Without `slotType`, the call concerns the slot `single_or_manual`, so a key in another slot has
 * to be named explicitly.
 */
export const deleteApiCredential = (
  token: Token,
  exchange: string,
  mode: KeyMode,
  slotType: KeySlot = 'single_or_manual',
) =>
  callService('DELETE /profile/api-credentials/{exchange}/{mode}', {
    token,
    path: { exchange, mode },
    query: { slot_type: slotType },
  });

/**
 * Takes its input from the body, while `getApiKeyPermissions` names an exchange and a mode in the
 * path.
 */
export const testApiKey = (token: Token, body: PartOf<'POST /api-keys/test', 'body'>) =>
  callService('POST /api-keys/test', { token, body });
export const getApiKeyPermissions = (token: Token, exchange: string, mode: KeyMode) =>
  callService('GET /api-keys/permissions/{exchange}/{mode}', { token, path: { exchange, mode } });
/**
 * Its path lies under `/admin`, unlike those of the other functions here.
 */
export const getExchangeHealth = (token: Token) => callService('GET /admin/exchange-health', { token });
