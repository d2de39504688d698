import type { Candle } from '#records/market';

/** Returns a bar as it is drawn. `before` is the previous bar as drawn. */
export type DrawBar = (before: Candle | undefined, bar: Candle) => Candle;

/** Bars as drawn. Only those from the first changed one on are computed again. */
export function createDrawnBars() {
  let draw: DrawBar | null = null;
  let drawn: Candle[] = [];

  return {
    drawAs(next: DrawBar | null): void {
      draw = next;
      drawn = [];
    },
    /** Keeps the first `count` bars, which have not changed. */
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
