import type { Candle } from '#records/market';

const BARS = 14;

/** How far the price moves within a bar, on average over the bars before one; null where there are too few. */
export function averageRange(bars: readonly Candle[], before = bars.length): number | null {
  if (before < BARS) return null;
  let sum = 0;
  for (const { high, low } of bars.slice(before - BARS, before)) sum += high - low;
  return sum / BARS;
}
