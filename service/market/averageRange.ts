import type { Candle } from '#records/market';

const BARS = 14;

/** Average range of the 14 bars before the index `before`; null if there are fewer. */
export function averageRange(bars: readonly Candle[], before = bars.length): number | null {
  if (before < BARS) return null;
  let sum = 0;
  for (const { high, low } of bars.slice(before - BARS, before)) sum += high - low;
  return sum / BARS;
}
