import { numberOrNull } from '#base/numberOrNull';
import type { Mark } from '#charting/Marks';
import type { LiquidationEvent } from '#records/sockets';
import { toSeconds, type UnixSeconds } from '#records/units';
import { markOf } from './markOf';

interface Sum {
  readonly time: UnixSeconds;
  readonly isUp: boolean;
  readonly size: number;
}

/**
 * One mark per side and bar with all that was liquidated: a fast market has dozens in a minute, which would cover the
 * candles. Liquidated longs push the price down, shorts push it up.
 */
export function liquidationMarks(events: readonly LiquidationEvent[], barSeconds: number): readonly Mark[] {
  const sums = new Map<string, Sum>();
  for (const { side, price, qty, ts } of events) {
    const ms = numberOrNull(ts);
    if (!side || numberOrNull(price) === null || !ms) continue;
    const time = toSeconds(ms);
    const key = `${side} ${Math.floor(time / barSeconds)}`;
    const before = sums.get(key);
    const size = (before?.size ?? 0) + (numberOrNull(qty) ?? 0);
    sums.set(key, { time: before?.time ?? time, isUp: side !== 'buy', size });
  }
  return [...sums.values()].map(({ time, isUp, size }) => markOf(isUp, time, size ? `Liq ${size.toFixed(2)}` : 'Liq'));
}
