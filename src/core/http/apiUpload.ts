import { bearer, httpFetch } from './httpFetch';
import { withSession } from './withSession';

/** Sends a form with files. The browser sets the content type, since only it knows the boundary between the parts. */
export function apiUpload<Answer>(
  path: string,
  token: string | null,
  form: FormData,
  signal: AbortSignal,
): Promise<Answer> {
  return withSession(token, (bearerToken) =>
    httpFetch<Answer>(path, { method: 'POST', headers: bearer(bearerToken), body: form, signal }),
  );
}
