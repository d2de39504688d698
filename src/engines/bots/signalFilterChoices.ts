import type { SignalFilterParams } from '#records/dcaBots';

interface FilterSides {
  /** Name of the filter's setting that has the chosen side. */
  readonly key: 'direction' | 'mode' | 'side';
  /** The default for long bots, the default for short ones, and any others. */
  readonly choices: readonly [forLong: string, forShort: string, ...others: string[]];
}

/** Entry filters of DCA bots that can look at either side, by id. */
export const SIGNAL_FILTER_CHOICES: ReadonlyMap<string, FilterSides> = new Map<string, FilterSides>([
  ['ema_cross', { key: 'direction', choices: ['fast_above_slow', 'fast_below_slow'] }],
  ['ma_position', { key: 'direction', choices: ['below', 'above'] }],
  ['rsi_signal', { key: 'direction', choices: ['below', 'above'] }],
  ['macd_signal', { key: 'mode', choices: ['above', 'below'] }],
  ['stoch_signal', { key: 'mode', choices: ['below', 'above'] }],
  ['cci_signal', { key: 'mode', choices: ['below', 'above'] }],
  ['mfi_signal', { key: 'mode', choices: ['below', 'above'] }],
  ['adx_signal', { key: 'direction', choices: ['up', 'down', 'any'] }],
  ['wick_filter', { key: 'side', choices: ['lower', 'upper'] }],
  ['zone_filter', { key: 'side', choices: ['demand', 'supply'] }],
  ['sr_filter', { key: 'side', choices: ['support', 'resistance'] }],
  ['atr_trigger', { key: 'direction', choices: ['below', 'above'] }],
]);

/**
 * Converts an oscillator's level for lows to the one for highs, and back. Bots store only the one for lows: 20 for
 * "Overbought at 80".
 */
export const mirrorLevel = (filter: string, level: number): number => (filter === 'cci_signal' ? 0 : 100) - level;

/** Default side of a filter; null for a filter without sides. */
export const defaultFilterChoice = (filter: string, isShort: boolean): string | null =>
  SIGNAL_FILTER_CHOICES.get(filter)?.choices[isShort ? 1 : 0] ?? null;

/** The side that a bot's filter looks at. */
export function filterChoice(
  params: SignalFilterParams | null | undefined,
  filter: string,
  isShort = false,
): string | null {
  const { key = '', choices = [] } = SIGNAL_FILTER_CHOICES.get(filter) ?? {};
  const stored = params?.[filter]?.[key];
  return choices.find((choice) => choice === stored) ?? defaultFilterChoice(filter, isShort);
}
