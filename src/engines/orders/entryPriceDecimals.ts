/** Decimals for entry prices below each limit. */
const STEPS = [
  [0.01, 8],
  [0.1, 6],
  [1, 5],
  [100, 4],
  [10_000, 2],
] as const;

/** Number of decimals with which all prices of an order are shown and sent. It depends on the entry price. */
export function entryPriceDecimals(entry: number): number {
  if (!(entry > 0)) return 2;
  return STEPS.find(([below]) => entry < below)?.[1] ?? 1;
}
