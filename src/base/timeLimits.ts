/**
 * Longest pause between two steps of one action. After a longer one the device has slept, and an order from before must
 * not trade at the present price.
 */
export const STEP_LIMIT_MS = 30_000;

/** Longest time to answer a question about an order. After that it was asked about another market. */
export const QUESTION_LIMIT_MS = 5 * 60_000;
