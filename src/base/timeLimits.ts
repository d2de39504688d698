/**
 * Longest pause between two steps of one action. After a longer one the device has been asleep, and an old order must
 * not trade at the current price.
 */
export const STEP_LIMIT_MS = 30_000;

/** Longest time to answer a question about an order. After that the market has changed. */
export const QUESTION_LIMIT_MS = 5 * 60_000;
