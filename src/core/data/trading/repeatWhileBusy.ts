import { isRecent } from '#base/isRecent';
import { pause } from '#base/pause';
import { isApiError } from '#core/http/apiError';
import { rememberUser } from '#core/session/rememberUser';

const WAITS_MS = [1000, 2000, 4000];
/** The device may sleep between two tries, and the user may no longer want the trade when it wakes up. */
const REPEAT_WITHIN_MS = 30_000;

const isBusy = (error: unknown) => isApiError(error) && error.status === 429;

/**
 * Repeats a request that the service refuses because there are too many: after 1, 2 and 4 seconds, even on a hidden
 * page, but only for the user who asked.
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
