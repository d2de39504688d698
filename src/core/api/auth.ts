/*
 * Binds the endpoints for sessions, the sign-in cookie, registration, passwords, Telegram and the
 * second factor to `callService`. Calls for a signed-in user pass the session's token, while those
 * that work before sign-in send what they need in the body. Functions with `Options` let the
 * caller cancel them, and the rest rely on the time limit of `callService`.
 */
import { recaptchaHeaders } from '#core/http/recaptchaHeaders';
import type { PartOf } from '#records/operations';
import { callService, type Token } from './callService';

interface Options {
  /**
   * Replaces the time limit of `callService`: a caller who passes a signal also has to end a call
   * that gets no answer.
   */
  readonly signal?: AbortSignal;
}

export const getCurrentUser = (token: Token, options?: Options) =>
  callService('GET /auth/users/me', { token, ...options });
/**
 * `keepalive` lets the request finish even when the page is left right after signing out.
 */
export const logoutSession = (token: Token, options?: Options) =>
  callService('POST /auth/jwt/logout', { token, keepalive: true, ...options });
export const refreshAccessToken = (token: Token, options?: Options) =>
  callService('POST /auth/refresh', { token, ...options });

/** The cookie signs the user in silently, in new tabs and in the product's other applications. */
export const authCookieSet = (token: Token, options?: Options) =>
  callService('POST /auth/cookie/set', { token, keepalive: true, ...options });
/**
 * Takes no token, and the types would refuse one: the operation's entry in the table brings its
 * own `bearer`.
 */
export const authCookieRefresh = (options?: Options) => callService('POST /auth/cookie/refresh', { ...options });
export const authCookieClear = (options?: Options) =>
  callService('POST /auth/cookie/clear', { keepalive: true, ...options });

/**
 * Without a reCAPTCHA token, `recaptchaHeaders` receives null and decides what to send.
 */
export const registerAccount = (body: PartOf<'POST /auth/register', 'body'>, recaptcha: string | null = null) =>
  callService('POST /auth/register', { body, headers: recaptchaHeaders(recaptcha) });
/**
 * This token is the content of the request and goes into the body. It is not the session's token,
 * so it may not be null.
 */
export const verifyEmail = (token: string) => callService('POST /auth/verify-email', { body: { token } });
export const resendVerifyEmail = (token: Token) => callService('POST /auth/resend-verify-email', { token });
export const requestPasswordReset = (
  body: PartOf<'POST /auth/password/reset/request', 'body'>,
  recaptcha: string | null = null,
) => callService('POST /auth/password/reset/request', { body, headers: recaptchaHeaders(recaptcha) });
export const confirmPasswordReset = (body: PartOf<'POST /auth/password/reset/confirm', 'body'>) =>
  callService('POST /auth/password/reset/confirm', { body });

/**
 * Works without a session, unlike `linkTelegram`, which adds Telegram to the account of the given
 * token.
 */
export const registerTelegram = (body: PartOf<'POST /auth/telegram/register', 'body'>) =>
  callService('POST /auth/telegram/register', { body });
export const linkTelegram = (token: Token, body: PartOf<'POST /auth/telegram/link', 'body'>) =>
  callService('POST /auth/telegram/link', { token, body });
export const unlinkTelegram = (token: Token) => callService('POST /auth/telegram/unlink', { token });
export const getTelegramStatus = (token: Token) => callService('GET /auth/telegram/status', { token });
export const completeTelegram2fa = (body: PartOf<'POST /auth/oidc/telegram/2fa-complete', 'body'>) =>
  callService('POST /auth/oidc/telegram/2fa-complete', { body });
/**
 * `next` is a path in the application and travels in the query, although this is a POST.
 */
export const startTelegramLink = (token: Token, next = '/settings') =>
  callService('POST /auth/oidc/telegram/link/start', { token, query: { next } });

export const listSessions = (token: Token) => callService('GET /auth/sessions', { token });
export const revokeSession = (token: Token, id: string) =>
  callService('DELETE /auth/sessions/{id}', { token, path: { id } });
/**
 * The same address as for one session, but without an id.
 */
export const revokeAllSessions = (token: Token) => callService('DELETE /auth/sessions', { token });

export const changePassword = (token: Token, body: PartOf<'POST /auth/password/change', 'body'>) =>
  callService('POST /auth/password/change', { token, body });
/** Starts the setup of a second factor. Answers with the key for the authenticator and the recovery codes. */
export const enableTwofa = (token: Token) => callService('POST /auth/2fa/enable', { token });
/**
 * The code stays text, because as a number 012345 would lose its leading zero.
 */
export const verifyTwofa = (token: Token, code: string) =>
  callService('POST /auth/2fa/verify', { token, body: { code } });
export const disableTwofa = (token: Token, body: PartOf<'POST /auth/2fa/disable', 'body'>) =>
  callService('POST /auth/2fa/disable', { token, body });
export const regenerateRecoveryCodes = (token: Token, body: PartOf<'POST /auth/2fa/recovery/regenerate', 'body'>) =>
  callService('POST /auth/2fa/recovery/regenerate', { token, body });
