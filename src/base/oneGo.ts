/**
 * Steps that follow each other take no longer. What does went on after the device had slept, and an order from before
 * must not trade at the price of now.
 */
export const ONE_GO_MS = 30_000;

/** A question about an order that is answered later was asked about another market. */
export const MOST_THOUGHT_MS = 5 * 60_000;
