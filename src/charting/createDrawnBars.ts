import type { Candle } from '#records/market';

/** How the next bar is drawn, from the drawn one before it. */
export type DrawBar = (before: Candle | undefined, bar: Candle) => Candle;

/** Bars as they are drawn, worked out from the first one that has changed. */
export function createDrawnBars() {
  let draw: DrawBar | null = null;
  let drawn: Candle[] = [];

  return {
    drawAs(next: DrawBar | null): void {
      draw = next;
      drawn = [];
    },
    /** The first so many are still as they were. */
    keep(count: number): void {
      if (drawn.length > count) drawn.length = count;
    },
    of(bars: readonly Candle[]): readonly Candle[] {
      if (!draw) return bars;
      for (const bar of drawn.length < bars.length ? bars.slice(drawn.length) : []) {
        drawn.push(draw(drawn.at(-1), bar));
      }
      return drawn;
    },
  };
}
