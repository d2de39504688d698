import { numberOrNull } from '#base/numberOrNull';
import type { SignalFilterParams } from '#records/dcaBots';
import { filterChoice, mirrorLevel } from './signalFilterChoices';

export interface EmaLine {
  readonly period: number;
  readonly color: string;
}

/** Null for a limit that the filter doesn't use. */
export type Oscillator =
  | {
      readonly kind: 'rsi';
      readonly period: number;
      readonly overbought: number | null;
      readonly oversold: number | null;
    }
  | { readonly kind: 'macd'; readonly fast: number; readonly slow: number; readonly signal: number }
  | { readonly kind: 'stoch'; readonly kPeriod: number; readonly dPeriod: number; readonly level: number }
  | { readonly kind: 'cci' | 'mfi'; readonly period: number; readonly level: number }
  | { readonly kind: 'adx'; readonly period: number; readonly minAdx: number };

/** Zones or levels that a filter looks at: the preset to find them with, and the side that counts. */
export interface FilterZones {
  readonly preset: string;
  readonly isDemand: boolean;
}

/** Everything that a DCA bot's entry filters look at, for charts to draw. */
export interface FilterOverlays {
  readonly emaLines: readonly EmaLine[];
  readonly bb: { readonly period: number; readonly stddev: number } | null;
  readonly oscillators: readonly Oscillator[];
  readonly zones: FilterZones | null;
  readonly levels: FilterZones | null;
}

/** A bot, or the draft of one. */
interface Filtered {
  readonly signalFilters: readonly string[];
  readonly signalFilterParams: SignalFilterParams;
  readonly direction: string;
  readonly scheduleMode: string;
}

const BLUE = '#3b82f6';
const PURPLE = '#a855f7';

export function filterOverlays(bot: Filtered): FilterOverlays {
  const { signalFilters: on, signalFilterParams: params, scheduleMode } = bot;
  const sideOf = (filter: string) => filterChoice(params, filter, bot.direction === 'short');
  const given = (filter: string, key: string) => numberOrNull(params[filter]?.[key]);
  /** Reads a period or a limit, which must be above 0. A CCI's limit may be negative and is read with `given`. */
  function read(filter: string, key: string, usual: number): number {
    const value = given(filter, key);
    return value !== null && value > 0 ? value : usual;
  }
  // Without a stored side, bots wait for lows, short ones too.
  const levelOf = (filter: string, stored: number) =>
    filterChoice(params, filter) === 'above' ? mirrorLevel(filter, stored) : stored;
  const presetOf = (filter: string, usual: string) => String(params[filter]?.preset || usual);

  function rsi(): Oscillator {
    // A bot that buys on signals alone waits for an oversold market; any other only keeps out of an overheated one.
    const waits = sideOf('rsi_signal') !== 'above' && scheduleMode === 'signal';
    return {
      kind: 'rsi',
      period: read('rsi_signal', 'period', 14),
      overbought: waits ? null : read('rsi_signal', 'overbought', 70),
      oversold: waits ? read('rsi_signal', 'oversold', 30) : null,
    };
  }
  function macd(): Oscillator {
    const [fast, slow] = [read('macd_signal', 'fast_period', 12), read('macd_signal', 'slow_period', 26)];
    const periods = fast < slow ? { fast, slow } : { fast: 12, slow: 26 };
    return { kind: 'macd', ...periods, signal: read('macd_signal', 'signal_period', 9) };
  }
  const oscillators: Readonly<Record<string, () => Oscillator>> = {
    rsi_signal: rsi,
    macd_signal: macd,
    stoch_signal: () => ({
      kind: 'stoch',
      kPeriod: read('stoch_signal', 'period', 14),
      dPeriod: read('stoch_signal', 'smooth', 3),
      level: levelOf('stoch_signal', read('stoch_signal', 'oversold', 20)),
    }),
    cci_signal: () => ({
      kind: 'cci',
      period: read('cci_signal', 'period', 20),
      level: levelOf('cci_signal', given('cci_signal', 'oversold') ?? -100),
    }),
    mfi_signal: () => ({
      kind: 'mfi',
      period: read('mfi_signal', 'period', 14),
      level: levelOf('mfi_signal', read('mfi_signal', 'oversold', 20)),
    }),
    adx_signal: () => ({
      kind: 'adx',
      period: read('adx_signal', 'period', 14),
      minAdx: read('adx_signal', 'min_adx', 25),
    }),
  };

  const has = (filter: string) => on.includes(filter);
  return {
    emaLines: [
      ...(has('ma_position') ? [{ period: read('ma_position', 'period', 50), color: BLUE }] : []),
      ...(has('ema_cross')
        ? [
            { period: read('ema_cross', 'fast_period', 50), color: BLUE },
            { period: read('ema_cross', 'slow_period', 200), color: PURPLE },
          ]
        : []),
    ],
    bb: has('bb_filter') ? { period: read('bb_filter', 'period', 20), stddev: read('bb_filter', 'dev', 2) } : null,
    oscillators: Object.entries(oscillators).flatMap(([filter, draw]) => (has(filter) ? [draw()] : [])),
    zones: has('zone_filter')
      ? { preset: presetOf('zone_filter', 'balanced'), isDemand: sideOf('zone_filter') !== 'supply' }
      : null,
    levels: has('sr_filter')
      ? { preset: presetOf('sr_filter', 'simple'), isDemand: sideOf('sr_filter') !== 'resistance' }
      : null,
  };
}
