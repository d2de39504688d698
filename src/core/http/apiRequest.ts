import { bearer, httpFetch } from './httpFetch';
import { withSession } from './withSession';

export interface RequestOptions {
  readonly method?: string;
  readonly body?: string;
  readonly headers?: Readonly<Record<string, string>>;
  readonly signal?: AbortSignal;
  /** The request outlives the page: a reload or a closed tab does not cancel it. Only for small bodies. */
  readonly keepalive?: boolean;
  /** For large answers that seldom change: `fetchIfChanged` loads them only if they have changed. */
  readonly keepsCopy?: boolean;
}

/**
 * A 401 from these concerns only the sign-in, sign-out or renewal itself, not the session. Repeating a sign-out would
 * end the session of a user who has signed in again since.
 */
const NO_REFRESH_PATHS = [
  '/api/v1/auth/jwt/login',
  '/api/v1/auth/jwt/logout',
  '/api/v1/auth/register',
  '/api/v1/auth/refresh',
  '/api/v1/auth/cookie/refresh',
];

/** Calls the service with JSON, and renews the session if its token is refused. Answers like `httpFetch`. */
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
