import type { Candle } from '#records/market';

/** The Heikin-Ashi bar of a candle. `before` is the previous Heikin-Ashi bar. */
export function heikinAshiStep(before: Pick<Candle, 'open' | 'close'> | undefined, bar: Candle): Candle {
  const close = (bar.open + bar.high + bar.low + bar.close) / 4;
  const open = before ? (before.open + before.close) / 2 : (bar.open + bar.close) / 2;
  return { ...bar, open, close, high: Math.max(bar.high, open, close), low: Math.min(bar.low, open, close) };
}
