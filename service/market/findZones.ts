import type { Candle } from '#records/market';
import type { TradeSide, UnixSeconds } from '#records/units';
import { averageRange } from './averageRange';

/** A range in which the price rested before a strong move away. */
export interface FoundZone {
  readonly direction: TradeSide;
  readonly low: number;
  readonly high: number;
  /** Opening time of the bar in which the price rested. */
  readonly start: UnixSeconds;
  /** Opening time of the bar whose close confirmed the zone. */
  readonly found: UnixSeconds;
  /** Size of the move away, in average bar ranges. */
  readonly strength: number;
  /** Height of the zone, in average bar ranges. */
  readonly width: number;
  /** Number of times the price has come back. */
  readonly visits: number;
}

/** Least strength of a move away, and the number of bars within which it has to come. */
const LEAST_STRENGTH = 1.2;
const BARS_TO_LEAVE = 3;

/** Zones that are still unbroken after the last bar, newest first. */
export function findZones(bars: readonly Candle[]): readonly FoundZone[] {
  const found = bars.flatMap((_, base) => zonesFrom(bars, base));
  const kept: FoundZone[] = [];
  // Neighbouring bars often form the same zone. Only the one with the strongest move is kept.
  for (const zone of found.sort((a, b) => b.strength - a.strength)) {
    if (!kept.some((other) => other.direction === zone.direction && zone.low <= other.high && other.low <= zone.high))
      kept.push(zone);
  }
  return kept.sort((a, b) => b.found - a.found);
}

function zonesFrom(bars: readonly Candle[], baseIndex: number): FoundZone[] {
  const base = bars[baseIndex];
  const range = averageRange(bars, baseIndex);
  if (!base || range === null || base.high - base.low > range) return [];
  const after = bars.slice(baseIndex + 1, baseIndex + 1 + BARS_TO_LEAVE);
  return (['BUY', 'SELL'] as const).flatMap((direction) => {
    const up = direction === 'BUY';
    const away = (price: number) => (up ? price - base.high : base.low - price) / range;
    const leaving = after.findIndex((bar) => away(bar.close) >= LEAST_STRENGTH);
    const left = after[leaving];
    if (!left) return [];
    const low = up ? base.low : Math.min(base.open, base.close);
    const high = up ? Math.max(base.open, base.close) : base.high;
    const later = bars.slice(baseIndex + 2 + leaving);
    const isBroken = later.some(({ close }) => (up ? close < low : close > high));
    if (isBroken || low >= high) return [];
    const isBack = later.map((bar) => bar.low <= high && bar.high >= low);
    return {
      direction,
      low,
      high,
      start: base.time,
      found: left.time,
      strength: Math.max(...after.map((bar) => away(bar.close))),
      width: (high - low) / range,
      visits: isBack.filter((isIn, i) => isIn && !isBack[i - 1]).length,
    };
  });
}
