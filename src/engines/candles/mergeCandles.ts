import type { Candle } from '#records/market';

/** Merges two lists, oldest first. Where both have a candle, the one of `over` is used. */
export function mergeCandles(under: readonly Candle[], over: readonly Candle[]): readonly Candle[] {
  const merged: Candle[] = [];
  let next = 0;
  for (const candle of over) {
    for (let below = under[next]; below && below.time <= candle.time; below = under[next]) {
      if (below.time < candle.time) merged.push(below);
      next += 1;
    }
    merged.push(candle);
  }
  return merged.concat(under.slice(next));
}
