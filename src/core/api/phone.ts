/*
 * Exchanges a login code and registers a device for push messages. Only the registration takes a
 * token.
 */
import type { PartOf } from '#records/operations';
import { callService, type Token } from './callService';

export const exchangeAppCode = (body: PartOf<'POST /auth/login/oauth/app/exchange', 'body'>) =>
  callService('POST /auth/login/oauth/app/exchange', { body });

export const registerPushDevice = (token: Token, body: PartOf<'POST /notifications/push/device', 'body'>) =>
  callService('POST /notifications/push/device', { token, body });
