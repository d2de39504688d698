/*
 * Races our indicator formulas against other libraries on the same 40,000 bars, and checks that
 * both arrive at the same figures. `measure` goes through the contests one by one and stores three
 * numbers for each under keys made from its name: our time, their time and the difference. `judge`
 * finds them again by the same keys, so both places have to spell them alike. A contest is won
 * only if we are at least as fast and the figures agree.
 */
import * as indicatorts from 'indicatorts';
import { ATR } from 'trading-signals';
import { atrFormula } from '#engines/indicators/atr';
import { readBars } from '#engines/indicators/BarColumns';
import { bollingerFormula } from '#engines/indicators/bollinger';
import { cciFormula } from '#engines/indicators/cci';
import { emaFormula } from '#engines/indicators/ema';
import { type Formula, type Rows, workOut } from '#engines/indicators/Formula';
import { macdFormula } from '#engines/indicators/macd';
import { obvFormula } from '#engines/indicators/obv';
import { rsiFormula } from '#engines/indicators/rsi';
import { smaFormula } from '#engines/indicators/sma';
import { stochasticFormula } from '#engines/indicators/stochastic';
import { vwapFormula } from '#engines/indicators/vwap';
import { williamsRFormula } from '#engines/indicators/williamsR';
import { sampleBars } from '#workbench/charting/sampleBars';
import { part } from './frames';
import type { Load } from './Load';

const CANDLES = sampleBars(40_000);
/**
 * Both sides get their input in the form they need before any clock starts, so converting the bars
 * costs neither of them time.
 */
const bars = readBars(CANDLES);
const high = CANDLES.map((bar) => bar.high);
const low = CANDLES.map((bar) => bar.low);
const close = CANDLES.map((bar) => bar.close);
const volume = CANDLES.map((bar) => bar.volume);

function atrOfEach(): readonly number[] {
  // This library works bar by bar and keeps state, so each run needs a new instance. Bars without
  // a result yet become NaN, which keeps the list aligned with the candles.
  const atr = new ATR(14);
  return CANDLES.map((bar) => atr.update(bar, false) ?? Number.NaN);
}

interface Contest {
  readonly formula: Formula;
  readonly theirs: () => readonly number[];
  /** The other library calculates another figure under the same name. */
  readonly isOther?: boolean;
}

/**
 * `theirs` returns a single series even where the formula has several columns, as for Bollinger
 * Bands, where only the upper band is compared.
 */
const CONTESTS: { readonly [name: string]: Contest } = {
  EMA: { formula: emaFormula(20), theirs: () => indicatorts.ema(close, { period: 20 }) },
  SMA: { formula: smaFormula(50), theirs: () => indicatorts.sma(close, { period: 50 }) },
  RSI: { formula: rsiFormula(14), theirs: () => indicatorts.rsi(close, { period: 14 }) },
  ATR: { formula: atrFormula(14), theirs: atrOfEach },
  'Bollinger Bands': { formula: bollingerFormula(20, 2), theirs: () => indicatorts.bb(close, { period: 20 }).upper },
  VWAP: { formula: vwapFormula, theirs: () => indicatorts.vwap(close, volume), isOther: true },
  MACD: { formula: macdFormula(12, 26, 9), theirs: () => indicatorts.macd(close).macdLine },
  Stochastic: { formula: stochasticFormula(14, 3), theirs: () => indicatorts.stoch(high, low, close).k },
  CCI: { formula: cciFormula(20), theirs: () => indicatorts.cci(high, low, close, { period: 20 }), isOther: true },
  'Williams %R': { formula: williamsRFormula(14), theirs: () => indicatorts.willr(high, low, close) },
  OBV: { formula: obvFormula, theirs: () => indicatorts.obv(close, volume) },
};

const RUNS = 30;
/** Runs per measurement: the browser's clock is too coarse for a single one. */
const AT_ONCE = 10;

/** Median times of both, measured in turns, so that other load on the machine slows both down. */
function race(ours: () => void, theirs: () => void) {
  const times: [number[], number[]] = [[], []];
  for (let run = 0; run < RUNS; run++) {
    for (const [side, work] of [ours, theirs].entries()) {
      const start = performance.now();
      for (let time = 0; time < AT_ONCE; time++) work();
      times[side]?.push((performance.now() - start) / AT_ONCE);
    }
  }
  // With 30 times, `part` takes index 15 of the sorted list, so a few runs disturbed by other work
  // don't shift the result.
  return times.map((list) => part(list, 0.5));
}

/**
 * Largest relative difference between both results. The first 1,000 bars don't count, because the libraries start
 * differently.
 */
function difference({ formula, theirs }: Contest): number {
  // Only one column is compared: the first, or the second if the first is the histogram, because
  // the other side supplies the line.
  const column = formula.columns[formula.columns[0] === 'histogram' ? 1 : 0] ?? '';
  const ours = workOut(formula, bars)[column] ?? [];
  return theirs().reduce((worst, figure, bar) => {
    const own = ours[bar] ?? Number.NaN;
    // The divisor is at least 1, so small figures don't inflate the result: 198 against 200 gives
    // 2 / 200 = 0.01, but 0.4 against 0.5 gives 0.1. If our figure is missing from bar 1,000 on,
    // NaN passes through `Math.max` to the end.
    return bar < 1000 ? worst : Math.max(worst, Math.abs(own - figure) / Math.max(1, Math.abs(figure)));
  }, 0);
}

const load: Load = {
  async measure() {
    return Object.fromEntries(
      Object.entries(CONTESTS).flatMap(([name, contest]) => {
        // As on a chart, which reuses its columns when it calculates again.
        let rows: Rows = {};
        const again = () => {
          rows = workOut(contest.formula, bars, 0, rows);
        };
        const [ours = 0, theirs = 0] = race(again, contest.theirs);
        return [
          [name, ours],
          [`${name} by others`, theirs],
          [`${name} apart`, contest.isOther ? 0 : difference(contest)],
        ];
      }),
    );
  },
  judge: (medians) =>
    Object.keys(CONTESTS).map((name) => {
      const ours = medians[name] ?? Number.NaN;
      const theirs = medians[`${name} by others`] ?? Number.NaN;
      const apart = medians[`${name} apart`] ?? Number.NaN;
      // A NaN in any of the three numbers makes its comparison false, so a missing measurement
      // misses the goal instead of passing.
      return {
        name: `${name} of 40,000 bars`,
        value: `${ours.toFixed(2)} ms, ${theirs.toFixed(2)} ms by others${apart < 1e-9 ? '' : ', but other figures'}`,
        goal: 'at least as fast',
        isReached: ours <= theirs && apart < 1e-9,
      };
    }),
};

export default load;
