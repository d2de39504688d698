/** The prices at which a grid buys and sells, from the lowest to the highest; none when no grid fits in there. */
export function generateGridLevels(low: number, high: number, count: number, spacing = 'geometric'): number[] {
  if (!(low > 0 && high > low && Number.isInteger(count) && count >= 1)) return [];
  const levelAt = (index: number) =>
    spacing === 'arithmetic' ? low + (index * (high - low)) / count : low * (high / low) ** (index / count);
  // The last one is exactly what was asked for, without what reckoning leaves behind.
  return [...Array.from({ length: count }, (_, index) => levelAt(index)), high];
}
