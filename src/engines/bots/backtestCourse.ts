import { isObject } from '#base/jsonText';
import { numberOrNull } from '#base/numberOrNull';
import { lastBarAt } from '#engines/lastBarAt';
import type { TradeSide, UnixSeconds } from '#records/units';

interface Point {
  readonly time: UnixSeconds;
  readonly value: number;
}

interface Trade {
  readonly time: UnixSeconds;
  readonly side: TradeSide;
}

export interface BacktestCourse {
  readonly prices: readonly Point[];
  /** Value of the bot at each of the prices; NaN where it is unknown. Empty if the result has no values at all. */
  readonly equity: readonly number[];
  readonly trades: readonly Trade[];
}

/** More arrows would hide the line. */
const MOST_TRADES = 60;

const listOf = (series: unknown) => (Array.isArray(series) ? series.filter(isObject) : []);

/** Sorted by time, with one entry for each time. */
function inOrder<Moment extends { readonly time: number }>(moments: readonly Moment[]): readonly Moment[] {
  const seen = new Set<number>();
  return moments.filter(({ time }) => !seen.has(time) && seen.add(time)).sort((one, other) => one.time - other.time);
}

const pointsOf = (series: unknown): readonly Point[] =>
  inOrder(
    listOf(series).flatMap((point) => {
      const [time, value] = [numberOrNull(point.time), numberOrNull(point.value)];
      return time === null || value === null ? [] : [{ time, value }];
    }),
  );

/** Prices, equity and trades from a backtest's result. Missing and invalid entries are left out. */
export function backtestCourse(result: { readonly [name: string]: unknown }): BacktestCourse {
  const prices = pointsOf(result.price_series);
  const equity = pointsOf(result.equity_series);
  const [from, to] = [prices[0]?.time ?? 0, prices.at(-1)?.time ?? 0];
  const trades = inOrder(
    listOf(result.buys).flatMap(({ time, side }): readonly Trade[] => {
      const at = numberOrNull(time);
      return at === null || at < from || at > to ? [] : [{ time: at, side: side === 'SELL' ? 'SELL' : 'BUY' }];
    }),
  );
  const step = Math.ceil(trades.length / MOST_TRADES);
  return {
    prices,
    equity: equity.length === 0 ? [] : prices.map(({ time }) => equity[lastBarAt(equity, time)]?.value ?? Number.NaN),
    trades: trades.filter((_, index) => index % step === 0),
  };
}
