import { callService, type Token } from './callService';

interface Options {
  readonly signal?: AbortSignal;
}

export const getCurrentUser = (token: Token, options?: Options) =>
  callService('GET /auth/users/me', { token, ...options });
export const logoutSession = (token: Token, options?: Options) =>
  callService('POST /auth/jwt/logout', { token, keepalive: true, ...options });
export const refreshAccessToken = (token: Token, options?: Options) =>
  callService('POST /auth/refresh', { token, ...options });

/** The cookie signs the user in silently, in new tabs and in the product's other applications. */
export const authCookieSet = (token: Token, options?: Options) =>
  callService('POST /auth/cookie/set', { token, keepalive: true, ...options });
export const authCookieRefresh = (options?: Options) => callService('POST /auth/cookie/refresh', { ...options });
export const authCookieClear = (options?: Options) =>
  callService('POST /auth/cookie/clear', { keepalive: true, ...options });
