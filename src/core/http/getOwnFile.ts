import { API_ORIGIN } from '#base/settings';
import { apiErrorOf } from './apiError';
import { bearer } from './httpFetch';
import { withSession } from './withSession';

/** Loads a picture or another file that only its owner may see, by its path on the service. */
export async function getOwnFile(path: string, token: string | null, signal: AbortSignal): Promise<Blob> {
  // The token must not go to any other host.
  if (!/^\/[^/\\]/.test(path)) throw new Error(`${path} is no path of the service`);
  return withSession(token, async (bearerToken) => {
    const response = await fetch(API_ORIGIN + path, {
      headers: bearer(bearerToken),
      credentials: 'include',
      // The browser's own copies outlive a sign-out.
      cache: 'no-store',
      signal,
    });
    if (!response.ok) throw await apiErrorOf(response);
    return response.blob();
  });
}
