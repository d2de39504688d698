/*
 * Holds the signals that can confirm a DCA buy, each as a function that prepares its indicators
 * once for a whole block of bars and returns a cheap check for single bars. `signalsAt` looks them
 * up by id, hands in bars and settings, and asks the returned checks bar by bar. Since a check is
 * asked about past bars too, it must look only at its own bar and earlier ones.
 */
import { adxFormula } from '#engines/indicators/adx';
import { atrFormula } from '#engines/indicators/atr';
import type { BarColumns } from '#engines/indicators/BarColumns';
import { bollingerFormula } from '#engines/indicators/bollinger';
import { at as valueAt } from '#engines/indicators/Column';
import { cciFormula } from '#engines/indicators/cci';
import { emaFormula } from '#engines/indicators/ema';
import { type Formula, workOut } from '#engines/indicators/Formula';
import { macdFormula } from '#engines/indicators/macd';
import { mfiFormula } from '#engines/indicators/mfi';
import { rsiFormula } from '#engines/indicators/rsi';
import { stochasticFormula } from '#engines/indicators/stochastic';
import type { Candle } from '#records/market';
import { findLevels } from '#service/market/findLevels';
import { findZones } from '#service/market/findZones';
import type { DcaPlan } from './Bot';

/** Bars and settings for a signal. */
export interface FilterView {
  readonly columns: BarColumns;
  /** Bars before those that are checked. Zones and levels are searched in them. */
  readonly earlier: readonly Candle[];
  /**
   * Lets a signal be judged differently when it only accompanies scheduled buys, as `rsi_signal`
   * does.
   */
  readonly schedule: DcaPlan['schedule'];
  number(name: string, usual: number): number;
  /** The option that was chosen for a setting. Without one it is `usual`, which suits a long bot. */
  choice(name: string, usual: string): string;
}

/** Whether a signal confirms a buy at the close of a bar. */
type Sign = (bar: number) => boolean;

/**
 * Depth is the distance from the middle line, measured in half widths of the band: -1 is the lower
 * band, 0 the middle and 1 the upper band.
 */
const DEPTHS: { readonly [depth: string]: readonly [from: number, to: number] | undefined } = {
  at_lower: [Number.NEGATIVE_INFINITY, -1],
  near_lower: [Number.NEGATIVE_INFINITY, -0.6],
  below_mid: [Number.NEGATIVE_INFINITY, 0],
  above_mid: [0, Number.POSITIVE_INFINITY],
  near_upper: [0.6, Number.POSITIVE_INFINITY],
  at_upper: [1, Number.POSITIVE_INFINITY],
};

const ZONE_STRENGTH: { readonly [preset: string]: number | undefined } = {
  conservative: 2.4,
  balanced: 1.8,
  aggressive: 1.5,
};

/** True below `low`, or above the value that mirrors it on the other side of `middle`. */
function beyond(figure: Float64Array, low: number, middle: number, isBelow: boolean): Sign {
  // With `low` 20 and `middle` 50 the upper mark is 80; with -100 and 0 it is 100. The marks
  // themselves don't count.
  return (bar) => (isBelow ? valueAt(figure, bar) < low : valueAt(figure, bar) > 2 * middle - low);
}

/** Calculates one column of a formula. */
function figure<Name extends string>(view: FilterView, formula: Formula<Name>, name: Name): Float64Array {
  return workOut(formula, view.columns)[name] ?? new Float64Array();
}

/** Signals for which a DCA bot can wait, by the ids that the builders send. */
export const SIGNAL_FILTERS: { readonly [id: string]: ((view: FilterView) => Sign) | undefined } = {
  ma_position(view) {
    const ema = figure(view, emaFormula(view.number('period', 50)), 'ema');
    const isBelow = view.choice('direction', 'below') === 'below';
    // The comparison is made first and its outcome is then matched with the wanted side. A close
    // equal to the average counts as above.
    return (bar) => valueAt(view.columns.close, bar) < valueAt(ema, bar) === isBelow;
  },

  ema_cross(view) {
    const fast = figure(view, emaFormula(view.number('fast_period', 50)), 'ema');
    const slow = figure(view, emaFormula(view.number('slow_period', 200)), 'ema');
    const back = view.number('slope_lookback', 5);
    const side = view.choice('direction', 'fast_above_slow') === 'fast_above_slow' ? 1 : -1;
    // Holds as long as the fast average is on the wanted side and moves that way, not just on the
    // bar of the crossing. `side` turns both comparisons around: with fast 105, slow 100 and fast
    // 103 five bars ago, both differences are positive and the sign is given for 1.
    return (bar) =>
      (valueAt(fast, bar) - valueAt(slow, bar)) * side > 0 &&
      (valueAt(fast, bar) - valueAt(fast, bar - back)) * side > 0;
  },

  rsi_signal(view) {
    const rsi = figure(view, rsiFormula(view.number('period', 14)), 'rsi');
    const [low, high] = [view.number('oversold', 30), view.number('overbought', 70)];
    const isBelow = view.choice('direction', 'below') === 'below';
    // For scheduled buys it only prevents buying at an overbought price.
    const mark = isBelow && view.schedule === 'signal' ? low : high;
    // By default a bot that waits for signals needs an RSI below 30, one with another schedule an
    // RSI below 70. The other direction needs 70 or more.
    return (bar) => valueAt(rsi, bar) < mark === isBelow;
  },

  macd_signal(view) {
    // `number` is called without its object from here on, so an implementation of `FilterView`
    // must not use `this` in it.
    const { number } = view;
    const formula = macdFormula(number('fast_period', 12), number('slow_period', 26), number('signal_period', 9));
    const histogram = figure(view, formula, 'histogram');
    const side = view.choice('mode', 'above') === 'above' ? 1 : -1;
    // A histogram of exactly 0 confirms neither side.
    return (bar) => valueAt(histogram, bar) * side > 0;
  },

  adx_signal(view) {
    const rows = workOut(adxFormula(view.number('period', 14)), view.columns);
    const [adx, up, down] = [rows.adx, rows.plusDi, rows.minusDi].map((row) => row ?? new Float64Array());
    const least = view.number('min_adx', 25);
    const direction = view.choice('direction', 'up');
    return (bar) => {
      // The negated comparison also turns down NaN, which `<` would let through.
      if (!adx || !up || !down || !(valueAt(adx, bar) >= least)) return false;
      // The ADX tells only how strong a trend is; its direction comes from comparing the two DI
      // lines. If they are equal, that counts as down.
      return direction === 'any' || valueAt(up, bar) > valueAt(down, bar) === (direction === 'up');
    };
  },

  stoch_signal(view) {
    const mean = figure(view, stochasticFormula(view.number('period', 14), view.number('smooth', 3)), 'd');
    return beyond(mean, view.number('oversold', 20), 50, view.choice('mode', 'below') === 'below');
  },

  cci_signal(view) {
    const cci = figure(view, cciFormula(view.number('period', 20)), 'cci');
    return beyond(cci, view.number('oversold', -100), 0, view.choice('mode', 'below') === 'below');
  },

  mfi_signal(view) {
    const mfi = figure(view, mfiFormula(view.number('period', 14)), 'mfi');
    return beyond(mfi, view.number('oversold', 20), 50, view.choice('mode', 'below') === 'below');
  },

  bb_filter(view) {
    const rows = workOut(bollingerFormula(view.number('period', 20), view.number('dev', 2)), view.columns);
    const [upper, middle] = [rows.upper ?? new Float64Array(), rows.middle ?? new Float64Array()];
    // An unknown depth leaves only the exact middle.
    const [from, to] = DEPTHS[view.choice('depth', 'near_lower')] ?? [0, 0];
    return (bar) => {
      const center = valueAt(middle, bar);
      // With middle 100, upper band 110 and close 93 the depth is -0.7, which satisfies
      // 'near_lower' but not 'at_lower'. If the band has no width and the close lies on it, 0 / 0
      // gives NaN and no depth is met.
      const depth = (valueAt(view.columns.close, bar) - center) / (valueAt(upper, bar) - center);
      return depth >= from && depth <= to;
    };
  },

  wick_filter(view) {
    const { high, low, close } = view.columns;
    const least = view.number('wick_dominance', 0.5);
    const isLower = view.choice('side', 'lower') === 'lower';
    return (bar) => {
      // The close of the bar before takes the place of the opening price, so the first bar has no
      // usable neighbour.
      const [top, bottom, last, before] = [high, low, close]
        .map((column) => valueAt(column, bar))
        .concat(valueAt(close, bar - 1));
      if (top === undefined || bottom === undefined || last === undefined || before === undefined) return false;
      // With high 110, low 100, close 108 and 107 before, the lower wick is 7 of 10, enough for a
      // share of 0.5.
      const wick = isLower ? Math.min(last, before) - bottom : top - Math.max(last, before);
      return wick >= least * (top - bottom);
    };
  },

  zone_filter(view) {
    const least = ZONE_STRENGTH[view.choice('preset', 'balanced')] ?? 0;
    const side = view.choice('side', 'demand') === 'demand' ? 'BUY' : 'SELL';
    // The zones come from the earlier bars alone and stay the same for the whole block, so the
    // bars that are checked have no influence on them.
    const zones = findZones(view.earlier).filter(({ direction, strength }) => direction === side && strength >= least);
    return (bar) => {
      const price = valueAt(view.columns.close, bar);
      return zones.some(({ low, high }) => low <= price && price <= high);
    };
  },

  sr_filter(view) {
    const near = view.number('tolerance_pct', 0.5) / 100;
    const side = view.choice('side', 'support') === 'support' ? 1 : -1;
    // The simple preset uses only the levels with the most turning points.
    const levels = findLevels(view.earlier).slice(0, view.choice('preset', 'simple') === 'simple' ? 5 : undefined);
    return (bar) => {
      const close = valueAt(view.columns.close, bar);
      // At a tolerance of 0.5 percent, a close of 100.4 confirms a support at 100. A close of 99.8
      // is near enough but on the wrong side.
      return levels.some(({ price }) => Math.abs(close / price - 1) <= near && (close - price) * side >= 0);
    };
  },

  atr_trigger(view) {
    const atr = figure(view, atrFormula(view.number('atr_period', 14)), 'atr');
    const [multiple, back] = [view.number('atr_mult', 1), view.number('lookback', 14)];
    const { high, low, close } = view.columns;
    const isBelow = view.choice('direction', 'below') === 'below';
    return (bar) => {
      // Takes `back` bars including the present one: for bar 20 and 14 bars, 7 to 20. Without the
      // 0 as lower limit, a negative start would count from the end of the column.
      const stretch = (column: Float64Array) => column.subarray(Math.max(bar - back + 1, 0), bar + 1);
      const gone = isBelow
        ? Math.max(...stretch(high)) - valueAt(close, bar)
        : valueAt(close, bar) - Math.min(...stretch(low));
      // With a highest high of 110, a close of 104 and an ATR of 5, the price has dropped by 6,
      // which is enough for a multiple of 1.
      return gone >= multiple * valueAt(atr, bar);
    };
  },
};
