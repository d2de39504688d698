import { answerWithin } from '#base/answerWithin';

/** Whoever wants to act now is not kept waiting by a list. */
const PATIENCE_MS = 3_000;

/** For all that a question tells: the answer, or null when it fails or takes too long. Then ask with what is known. */
export const lookUp = <Answer>(asked: Promise<Answer>): Promise<Answer | null> => answerWithin(PATIENCE_MS, asked);
