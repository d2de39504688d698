const isPrice = (price: number | null): price is number => Number.isFinite(price);

/** Reward divided by risk. Null if a price is missing or there is no risk. */
export function rewardRiskRatio(entry: number | null, stop: number | null, target: number | null): number | null {
  if (!isPrice(entry) || !isPrice(stop) || !isPrice(target)) return null;
  const ratio = Math.abs(target - entry) / Math.abs(entry - stop);
  return Number.isFinite(ratio) ? ratio : null;
}
