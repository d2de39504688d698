/*
 * Describes the entry filters as data: their groups, text keys, number ranges, choices and usual
 * values. Small builders turn short argument lists into fields, and `FILTER_GROUPS` assembles
 * these into items. The code holds no state and doesn't evaluate a filter. `Summary` derives its
 * filter labels from the same groups, so a filter added here is named there as well.
 */
import type { DcaFilter } from '#engines/bots/dcaFilters';

/** Number field of a filter. `label` is a text key in `dcaBuilder`. */
interface FilterFigure {
  /**
   * Tells the members of `FilterField` apart, so that checking it gives access to the right
   * properties.
   */
  readonly kind: 'figure';
  /**
   * Name of the parameter, unique only within its filter: `period` occurs in many of them.
   */
  readonly name: string;
  readonly label: string;
  readonly min: number;
  readonly max: number;
  /**
   * Lies between `min` and `max`, also where both are negative, as with -300, -50 and -100 for
   * `cci_signal`.
   */
  readonly usual: number;
  /** Whether decimals are allowed. */
  readonly isDecimal?: boolean;
  /** Whether it can't be changed once the bot exists. */
  readonly isNewOnly?: boolean;
}

interface FilterChoice {
  readonly kind: 'choice';
  readonly name: string;
  readonly label: string;
  /**
   * Has to equal one of the values in `choices`, including its type: 0.5 as a number, not as text.
   */
  readonly usual: string | number;
  /** Values, each with its text or the key of it in `dcaBuilder`. */
  readonly choices: readonly (readonly [value: string | number, text: string])[];
  readonly isNewOnly?: boolean;
}

/**
 * Placeholder for the side, without a name, range or usual value of its own. Its position in
 * `fields` varies: mostly last, first in `atr_trigger`, and absent from `bb_filter`.
 */
interface FilterSide {
  readonly kind: 'side';
  /**
   * Declared so that `isNewOnly` can be read from any `FilterField` without checking `kind` first.
   */
  readonly isNewOnly?: undefined;
}

export type FilterField = FilterFigure | FilterChoice | FilterSide;

export interface FilterItem {
  /**
   * Links the item to the engine's filter and serves as the key for its label in the summary, so
   * it must not occur twice.
   */
  readonly id: DcaFilter;
  /**
   * Like `info` and `purpose`, a text key without the `dcaBuilder.` prefix.
   */
  readonly label: string;
  readonly info: string;
  readonly purpose: string;
  readonly fields: readonly FilterField[];
  /**
   * Applies to the filter as a whole. `ema_cross` sets it here, and its fields don't repeat it.
   */
  readonly isNewOnly?: boolean;
  /** Text key of a warning that the filter works badly on the shortest timeframe. */
  readonly shortTfWarn?: string;
}

/**
 * One object shared by all filters that have a side, so it must not be changed in place.
 */
const SIDE: FilterSide = { kind: 'side' };

/**
 * The order in the tuple is least, most, usual: [2, 100, 14] allows 2 to 100 and suggests 14. All
 * three are plain numbers, so the compiler won't notice if two are swapped.
 */
const figure = (name: string, label: string, [min, max, usual]: readonly [number, number, number]): FilterFigure => ({
  kind: 'figure',
  name,
  label,
  min,
  max,
  usual,
});
/**
 * Same arguments as `figure`, for fields that are fixed once the bot exists.
 */
const newOnly = (...field: Parameters<typeof figure>): FilterFigure => ({ ...figure(...field), isNewOnly: true });
/**
 * Same arguments as `figure`, for values such as 0.5 that need decimals.
 */
const decimal = (...field: Parameters<typeof figure>): FilterFigure => ({ ...figure(...field), isDecimal: true });

/**
 * Builds the text key from stem and value: `bbDepth_` and `at_lower` give the pair `at_lower`,
 * `bbDepth_at_lower`. A new value therefore needs a text under exactly that key.
 */
const presets = (stem: string, values: readonly string[]) => values.map((value) => [value, `${stem}${value}`] as const);

/**
 * Derives all three text keys from one word: `macd` gives `osc_macd`, `oscInfo_macd` and
 * `filterPurpose_macd`. The side is appended after the figures, so callers don't pass it
 * themselves.
 */
const oscillator = (id: DcaFilter, key: string, ...figures: readonly FilterFigure[]): FilterItem => ({
  id,
  label: `osc_${key}`,
  info: `oscInfo_${key}`,
  purpose: `filterPurpose_${key}`,
  fields: [...figures, SIDE],
});

/**
 * Written out in full because its text keys don't follow the pattern of `oscillator`. It has two
 * levels, 70 and 30 by default, whose ranges overlap between 10 and 50; nothing here keeps the
 * lower one below the upper one.
 */
const RSI: FilterItem = {
  id: 'rsi_signal',
  label: 'skipRsiOverbought',
  info: 'rsiRuleBody',
  purpose: 'filterPurpose_rsiSkip',
  fields: [
    newOnly('period', 'rsiPeriodLabel', [2, 100, 14]),
    newOnly('overbought', 'rsiLevelLabel', [10, 95, 70]),
    newOnly('oversold', 'rsiOversoldLabel', [5, 50, 30]),
    SIDE,
  ],
};

/** Entry filters in their three groups. */
export const FILTER_GROUPS: readonly { readonly label: string; readonly items: readonly FilterItem[] }[] = [
  {
    label: 'filterGroupTrend',
    items: [
      {
        id: 'ma_position',
        label: 'emaOnlyBuyBullish',
        info: 'emaRuleBody',
        purpose: 'filterPurpose_ema',
        fields: [newOnly('period', 'emaPeriodLabel', [2, 500, 50]), SIDE],
      },
      {
        id: 'ema_cross',
        label: 'emaCrossLabel',
        info: 'emaCrossInfo',
        purpose: 'filterPurpose_emaCross',
        isNewOnly: true,
        fields: [
          figure('fast_period', 'fastEmaLabel', [2, 400, 50]),
          figure('slow_period', 'slowEmaLabel', [10, 400, 200]),
          figure('slope_lookback', 'emaSlopeLabel', [2, 50, 5]),
          SIDE,
        ],
      },
      oscillator(
        'macd_signal',
        'macd',
        newOnly('fast_period', 'macdFastLabel', [2, 200, 12]),
        newOnly('slow_period', 'macdSlowLabel', [3, 400, 26]),
        newOnly('signal_period', 'macdSignalLabel', [2, 100, 9]),
      ),
      oscillator(
        'adx_signal',
        'adx',
        newOnly('min_adx', 'oscAdxLabel', [10, 50, 25]),
        newOnly('period', 'oscPeriodLabel', [2, 100, 14]),
      ),
    ],
  },
  {
    label: 'filterGroupOsc',
    items: [
      RSI,
      oscillator(
        'stoch_signal',
        'stoch',
        newOnly('oversold', 'oscOversoldLabel', [5, 95, 20]),
        newOnly('period', 'oscPeriodLabel', [2, 200, 14]),
        newOnly('smooth', 'oscSmoothLabel', [1, 50, 3]),
      ),
      oscillator(
        'cci_signal',
        'cci',
        newOnly('oversold', 'oscOversoldLabel', [-300, -50, -100]),
        newOnly('period', 'oscPeriodLabel', [2, 200, 20]),
      ),
      oscillator(
        'mfi_signal',
        'mfi',
        newOnly('oversold', 'oscOversoldLabel', [5, 95, 20]),
        newOnly('period', 'oscPeriodLabel', [2, 200, 14]),
      ),
    ],
  },
  {
    label: 'filterGroupVol',
    items: [
      {
        id: 'bb_filter',
        label: 'bbLabel',
        info: 'bbInfo',
        purpose: 'filterPurpose_bb',
        fields: [
          {
            kind: 'choice',
            name: 'depth',
            label: 'bbDepthLabel',
            usual: 'near_lower',
            choices: presets('bbDepth_', [
              'at_lower',
              'near_lower',
              'below_mid',
              'above_mid',
              'near_upper',
              'at_upper',
            ]),
          },
          figure('period', 'bbPeriodLabel', [5, 200, 20]),
          decimal('dev', 'bbDevLabel', [0.5, 5, 2]),
        ],
      },
      {
        id: 'wick_filter',
        label: 'wickLabel',
        info: 'wickInfo',
        purpose: 'filterPurpose_wick',
        fields: [
          {
            kind: 'choice',
            name: 'wick_dominance',
            label: 'wickDominanceLabel',
            usual: 0.5,
            choices: [0.4, 0.5, 0.6, 0.7].map((share) => [share, `${share * 100}%`] as const),
            isNewOnly: true,
          },
          SIDE,
        ],
      },
      {
        id: 'zone_filter',
        label: 'zonaLabel',
        info: 'zonaInfo',
        purpose: 'filterPurpose_zona',
        shortTfWarn: 'zonaTfWarn',
        fields: [
          {
            kind: 'choice',
            name: 'preset',
            label: 'zonaPresetLabel',
            usual: 'balanced',
            choices: presets('zonaPreset_', ['conservative', 'balanced', 'aggressive', 'permissive']),
          },
          SIDE,
        ],
      },
      {
        id: 'sr_filter',
        label: 'srLabel',
        info: 'srInfo',
        purpose: 'filterPurpose_sr',
        shortTfWarn: 'srTfWarn',
        fields: [
          {
            kind: 'choice',
            name: 'preset',
            label: 'srPresetLabel',
            usual: 'simple',
            choices: presets('srPreset_', ['simple', 'detailed']),
          },
          decimal('tolerance_pct', 'srToleranceLabel', [0.1, 3, 0.5]),
          SIDE,
        ],
      },
      {
        id: 'atr_trigger',
        label: 'atrTriggerLabel',
        info: 'atrTriggerInfo',
        purpose: 'filterPurpose_atrTrigger',
        fields: [
          SIDE,
          figure('atr_period', 'atrPeriodLabel', [2, 100, 14]),
          figure('lookback', 'atrLookbackLabel', [2, 200, 14]),
          decimal('atr_mult', 'atrTriggerMultLabel', [0, 10, 1]),
        ],
      },
    ],
  },
];
