import type { FillMarker } from '#chart/ChartCardProps';

/** The first trade of each side in every bar: more arrows would hide it. */
export function onePerBar(fills: readonly FillMarker[], seconds: number): readonly FillMarker[] {
  const seen = new Set<string>();
  return fills.filter(({ time, side }) => {
    const bar = `${Math.floor(time / seconds)} ${side}`;
    const isFirst = Number.isFinite(time) && !seen.has(bar);
    seen.add(bar);
    return isFirst;
  });
}
