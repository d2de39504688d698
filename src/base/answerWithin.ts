import { pause } from './pause';

/** What was asked for, or null when it fails or takes longer. */
export const answerWithin = <Answer>(ms: number, asked: Promise<Answer>): Promise<Answer | null> =>
  Promise.race([asked.catch(() => null), pause(ms).then(() => null)]);
