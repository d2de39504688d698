/*
 * Checks that 5 and 240 become M5 and H4, while D and 3 fall back to M15.
 */
import { expect, test } from 'vitest';
import { toSignalTimeframe } from './signalTimeframes';

test.each([
  ['5', 'M5'],
  ['240', 'H4'],
  ['D', 'M15'],
  ['3', 'M15'],
])('chart timeframe %s gives a signal in %s', (code, timeframe) => {
  expect(toSignalTimeframe(code)).toBe(timeframe);
});
