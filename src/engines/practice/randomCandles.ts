import type { Candle } from '#records/market';

/** Random numbers from 0 to below 1. The same seed gives the same sequence. */
export function randomNumbers(seed: number): () => number {
  let state = seed * 7919 + 1;
  return () => {
    state = (state * 48_271) % 2_147_483_647;
    return state / 2_147_483_647;
  };
}

/** One-minute candles. Each opens at the last one's close and closes up to `percent` away. */
export function randomCandles(random: () => number, count: number, percent = 2): Candle[] {
  let close = 100;
  return Array.from({ length: count }, (_, index) => {
    const open = close;
    close = open * (1 + (random() * 2 - 1) * (percent / 100));
    const [low, high] = [
      Math.min(open, close) * (1 - (random() * percent) / 200),
      Math.max(open, close) * (1 + (random() * percent) / 200),
    ];
    return { time: index * 60, open, high, low, close, volume: 1 };
  });
}
