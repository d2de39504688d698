import { pause } from './pause';

/** The answer, or null if the request fails or takes longer than `ms`. */
export const answerWithin = <Answer>(ms: number, asked: Promise<Answer>): Promise<Answer | null> =>
  Promise.race([asked.catch(() => null), pause(ms).then(() => null)]);
