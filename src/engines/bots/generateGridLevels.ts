/** Prices at which a grid buys and sells, lowest first. Empty if range or count is invalid. */
export function generateGridLevels(low: number, high: number, count: number, spacing = 'geometric'): number[] {
  if (!(low > 0 && high > low && Number.isInteger(count) && count >= 1)) return [];
  const levelAt = (index: number) =>
    spacing === 'arithmetic' ? low + (index * (high - low)) / count : low * (high / low) ** (index / count);
  // The last level is the bound itself, without a rounding error.
  return [...Array.from({ length: count }, (_, index) => levelAt(index)), high];
}
