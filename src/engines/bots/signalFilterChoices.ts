import type { SignalFilterParams } from '#records/dcaBots';

interface FilterSides {
  /** Where the filter's settings keep the chosen one. */
  readonly key: 'direction' | 'mode' | 'side';
  /** First what speaks for a buy, then what speaks for a sale. */
  readonly choices: readonly [forLong: string, forShort: string, ...others: string[]];
}

/** The entry filters of DCA bots that can look at either side, by their ids. */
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

/** The side that a filter looks at when nobody has chosen one; null for a filter without sides. */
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
