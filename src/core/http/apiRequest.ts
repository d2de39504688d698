import { bearer, httpFetch } from './httpFetch';
import { withSession } from './withSession';

export interface RequestOptions {
  readonly method?: string;
  readonly body?: string;
  readonly headers?: Readonly<Record<string, string>>;
  readonly signal?: AbortSignal;
  /** The request outlives the page: a reload or a closed tab does not cancel it. Only for small bodies. */
  readonly keepalive?: boolean;
  /** For a large answer that seldom changes. */
  readonly keepsCopy?: boolean;
}

/**
 * A 401 from these says that there is nobody to sign in, to sign out or to renew; it says nothing about the session. A
 * sign-out that was repeated would end the session of a user who has signed in again since.
 */
const NO_REFRESH_PATHS = [
  '/api/v1/auth/jwt/login',
  '/api/v1/auth/jwt/logout',
  '/api/v1/auth/register',
  '/api/v1/auth/refresh',
  '/api/v1/auth/cookie/refresh',
];

/** The one way to the service's interface: answers the parsed JSON, or nothing for status 204. */
export function apiRequest<Answer>(
  path: string,
  init: RequestOptions = {},
  token: string | null = null,
): Promise<Answer> {
  const send = (bearerToken: string | null) =>
    httpFetch<Answer>(path, {
      ...init,
      headers: { 'Content-Type': 'application/json', ...init.headers, ...bearer(bearerToken) },
    });
  return NO_REFRESH_PATHS.some((exempt) => path.endsWith(exempt)) ? send(token) : withSession(token, send);
}
