import { API_ORIGIN } from '#base/settings';
import { apiErrorOf } from './apiError';
import { bearer } from './httpFetch';
import { withSession } from './withSession';

/** A picture that only its owner may see, by its path on the service. */
export async function getOwnImage(path: string, token: string | null, signal: AbortSignal): Promise<Blob> {
  const address = new URL(path, API_ORIGIN);
  // Whatever the path says, nobody else gets the token.
  if (address.origin !== new URL(API_ORIGIN).origin) throw new Error(`${address.origin} is not the service`);
  return withSession(token, async (bearerToken) => {
    const response = await fetch(address, { headers: bearer(bearerToken), credentials: 'include', signal });
    if (!response.ok) throw await apiErrorOf(response);
    return response.blob();
  });
}
