/*
 * Builds a random walk of candles from a fixed seed, each bar opening at the close before it.
 */
import type { Candle } from '#records/market';
import type { UnixSeconds } from '#records/units';

/** Invented bars, the same at every call. */
export function sampleBars(count: number, interval = 3600, end: UnixSeconds = 1_778_745_600): Candle[] {
  let seed = 7;
  const random = () => {
    // Products stay below 2^53, so the remainder is exact and the sequence repeats.
    seed = (seed * 16_807) % 2_147_483_647;
    return seed / 2_147_483_647 - 0.5;
  };
  let close = 60_000;
  return Array.from({ length: count }, (_, bar) => {
    const open = close;
    close = open * (1 + random() * 0.01);
    // The last bar falls on `end`: three hourly bars get end − 7200, end − 3600 and end.
    return {
      time: end - (count - 1 - bar) * interval,
      open,
      close,
      high: Math.max(open, close) * (1 + (random() + 0.5) * 0.003),
      low: Math.min(open, close) * (1 - (random() + 0.5) * 0.003),
      volume: 100 + (random() + 0.5) * 900,
    };
  });
}
