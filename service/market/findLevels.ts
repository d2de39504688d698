import type { Candle } from '#records/market';
import { averageRange } from './averageRange';

/** A price at which the market has turned more than once. */
export interface Level {
  readonly price: number;
  readonly turns: number;
  /** Distance up to which turning points count as the same level, so its price can change by that much. */
  readonly width: number;
}

/** Number of bars on each side that a turning point stands out from. */
const REACH = 5;

/** Levels in these bars, most turning points first. */
export function findLevels(bars: readonly Candle[]): readonly Level[] {
  const near = (averageRange(bars) ?? 0) / 2;
  const turns = turningPoints(bars).sort((a, b) => a - b);
  const groups: number[][] = [];
  for (const price of turns) {
    const group = groups.at(-1);
    if (group && price - (group[0] ?? 0) <= near) group.push(price);
    else groups.push([price]);
  }
  return groups
    .filter((group) => group.length > 1)
    .map((group) => ({ price: group[Math.floor(group.length / 2)] ?? 0, turns: group.length, width: near }))
    .sort((a, b) => b.turns - a.turns);
}

function turningPoints(bars: readonly Candle[]): number[] {
  return bars.slice(REACH, -REACH).flatMap(({ high, low }, i) => {
    const around = bars.slice(i, i + 2 * REACH + 1);
    const isPeak = around.every((bar) => bar.high <= high);
    const isDip = around.every((bar) => bar.low >= low);
    return [...(isPeak ? [high] : []), ...(isDip ? [low] : [])];
  });
}
