import { answerWithin } from '#base/answerWithin';
import { isRecent } from '#base/isRecent';
import { STEP_LIMIT_MS } from '#base/timeLimits';
import { translate } from '#i18n/catalogue';
import { NotSent } from './NotSent';

/**
 * Reads what an action depends on, like the exchange that it trades on or the bot that it deletes. Throws `NotSent` if
 * no answer comes, so that what is unknown is never taken for "none".
 */
export async function mustKnow<Answer>(asked: Promise<Answer>): Promise<NonNullable<Answer>> {
  const askedAt = Date.now();
  const answer = await answerWithin(STEP_LIMIT_MS, asked);
  // Timers may stand still while the device sleeps.
  if (answer === null || answer === undefined || !isRecent(askedAt, STEP_LIMIT_MS))
    throw new NotSent(translate('confirmDanger.notKnown'));
  return answer;
}
