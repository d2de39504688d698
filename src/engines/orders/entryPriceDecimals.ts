/** Below each price, so many decimals. */
const STEPS = [
  [0.01, 8],
  [0.1, 6],
  [1, 5],
  [100, 4],
  [10_000, 2],
] as const;

/** With how many decimals the prices of an order are shown and sent. The entry decides for all of them. */
export function entryPriceDecimals(entry: number): number {
  if (!(entry > 0)) return 2;
  return STEPS.find(([below]) => entry < below)?.[1] ?? 1;
}
