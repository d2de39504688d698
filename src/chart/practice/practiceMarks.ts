/*
 * Turns the account's trades and its open position into chart marks. Both store bar numbers, which
 * are looked up in the replay's candles to get a time.
 */
import { markOf } from '#chart/marks/markOf';
import type { Mark } from '#charting/Marks';
import type { PracticeAccount, PracticeTrade } from '#engines/practice/practiceAccount';
import type { Candle } from '#records/market';
import type { Direction } from '#records/units';

/**
 * Keyed by the type of `cause`, so a new cause without an entry here fails the type check.
 */
const CLOSINGS: Readonly<Record<PracticeTrade['cause'], Pick<Mark, 'color' | 'text'>>> = {
  tp: { color: '#22c55e', text: 'TP' },
  sl: { color: '#ef4444', text: 'SL' },
  liq: { color: '#f59e0b', text: 'LIQ' },
  manual: { color: '#94a3b8', text: 'X' },
};

/** Marks the bars in which practice positions were opened and closed. */
export function practiceMarks({ trades, position }: PracticeAccount, candles: readonly Candle[]): readonly Mark[] {
  const opening = ({ side, openedBar }: { readonly side: Direction; readonly openedBar: number }): readonly Mark[] => {
    // A bar number outside the candles gives no mark.
    const bar = candles[openedBar];
    return bar ? [markOf(side === 'long', bar.time, side === 'long' ? 'L' : 'S')] : [];
  };
  const closing = ({ side, closedBar, cause }: PracticeTrade): readonly Mark[] => {
    const bar = candles[closedBar];
    // The circle is on the opposite side of the bar from the opening arrow, so both stay visible
    // when a position opens and closes in one bar.
    return bar ? [{ time: bar.time, isAbove: side === 'long', shape: 'circle', ...CLOSINGS[cause] }] : [];
  };
  return [...trades.flatMap((trade) => [...opening(trade), ...closing(trade)]), ...(position ? opening(position) : [])];
}
