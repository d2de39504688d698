import { answerWithin } from '#base/answerWithin';

/** A user who wants to act now should not wait for a list. */
const PATIENCE_MS = 3_000;

/** Looks up details for a question: the answer, or null if it fails or takes too long. Then ask without them. */
export const lookUp = <Answer>(asked: Promise<Answer>): Promise<Answer | null> => answerWithin(PATIENCE_MS, asked);
