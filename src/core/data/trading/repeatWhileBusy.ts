import { isRecent } from '#base/isRecent';
import { pause } from '#base/pause';
import { isApiError } from '#core/http/apiError';
import { rememberUser } from '#core/session/rememberUser';

const WAITS_MS = [1000, 2000, 4000];
/** A device may sleep in between, and nobody wants to trade then what they wanted before. */
const REPEAT_WITHIN_MS = 30_000;

const isBusy = (error: unknown) => isApiError(error) && error.status === 429;

/**
 * Sends a request again when the service has too many of them: after 1, 2 and 4 seconds, also while the page is hidden,
 * and only for the user who asked.
 */
export async function repeatWhileBusy<Answer>(send: () => Promise<Answer>): Promise<Answer> {
  const isStillThere = rememberUser();
  const askedAt = Date.now();
  for (const ms of WAITS_MS) {
    try {
      return await send();
    } catch (error) {
      if (!isBusy(error)) throw error;
      await pause(ms);
      if (!isStillThere() || !isRecent(askedAt, REPEAT_WITHIN_MS)) throw error;
    }
  }
  return send();
}
