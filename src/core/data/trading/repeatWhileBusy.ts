import { pause } from '#base/pause';
import { isApiError } from '#core/http/apiError';
import { rememberUser } from '#core/session/rememberUser';

const WAITS_MS = [1000, 2000, 4000];

const isBusy = (error: unknown) => isApiError(error) && error.status === 429;

/**
 * Sends a request again when the service has too many of them: after 1, 2 and 4 seconds, also while the page is hidden,
 * and only for the user who asked.
 */
export async function repeatWhileBusy<Answer>(send: () => Promise<Answer>): Promise<Answer> {
  const isStillThere = rememberUser();
  for (const ms of WAITS_MS) {
    try {
      return await send();
    } catch (error) {
      if (!isBusy(error)) throw error;
      await pause(ms);
      if (!isStillThere()) throw error;
    }
  }
  return send();
}
