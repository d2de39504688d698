/*
 * Checks what charts draw for a bot's entry filters, given its stored parameters, direction and
 * schedule mode. Each case turns on a single filter, so the expected overlay comes from that
 * filter alone.
 */
import { expect, test } from 'vitest';
import { filterOverlays } from './filterOverlays';

/**
 * `bot` is spread last, so a case can replace the long direction or the hybrid mode.
 */
const drawn = (filter: string, own: { readonly [name: string]: number | string } = {}, bot = {}) =>
  filterOverlays({
    signalFilters: [filter],
    signalFilterParams: { [filter]: own },
    direction: 'long',
    scheduleMode: 'hybrid',
    ...bot,
  });

// Expected values missing from a case's parameters are the defaults. An invalid MACD pair is
// replaced as a whole: 30 and 20 become 12 and 26, not a mix. For the MFI, 25 mirrors to 75.
test.each([
  [
    'keeps out of an overheated market',
    'rsi_signal',
    {},
    {},
    { kind: 'rsi', period: 14, overbought: 70, oversold: null },
  ],
  [
    'waits for an oversold one when it buys on signals alone',
    'rsi_signal',
    { oversold: '25' },
    { scheduleMode: 'signal' },
    { kind: 'rsi', period: 14, overbought: null, oversold: 25 },
  ],
  [
    'sells into an overheated one',
    'rsi_signal',
    {},
    { scheduleMode: 'signal', direction: 'short' },
    { kind: 'rsi', period: 14, overbought: 70, oversold: null },
  ],
  [
    'takes no fast period that is slower than the slow one',
    'macd_signal',
    { fast_period: 30, slow_period: 20 },
    {},
    { kind: 'macd', fast: 12, slow: 26, signal: 9 },
  ],
  ['knows limits below 0', 'cci_signal', { oversold: -150 }, {}, { kind: 'cci', period: 20, level: -150 }],
  [
    'is short, but has no side stored, waits for lows',
    'mfi_signal',
    { oversold: 25 },
    { direction: 'short' },
    { kind: 'mfi', period: 14, level: 25 },
  ],
  [
    'waits for highs above the mirrored level',
    'mfi_signal',
    { oversold: 25, mode: 'above' },
    {},
    { kind: 'mfi', period: 14, level: 75 },
  ],
])('a bot that %s', (_, filter, own, bot, expected) => {
  // The exact match also requires that no other oscillator is drawn and that an unused RSI limit
  // is null.
  expect(drawn(filter, own, bot).oscillators).toEqual([expected]);
});

test('zones and levels follow the side that is chosen, or else the bot’s direction', () => {
  expect(drawn('zone_filter').zones).toEqual({ preset: 'balanced', isDemand: true });
  expect(drawn('zone_filter', {}, { direction: 'short' }).zones?.isDemand).toBe(false);
  // The stored side wins here, since a long bot would otherwise look at demand.
  expect(drawn('sr_filter', { side: 'resistance', preset: 'detailed' }).levels).toEqual({
    preset: 'detailed',
    isDemand: false,
  });
  // A filter that is off leaves an empty list or null, not its defaults.
  expect(drawn('rsi_signal')).toMatchObject({ emaLines: [], bb: null, zones: null, levels: null });
});
