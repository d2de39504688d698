/*
 * Checks how risks map to presets: 5.004 lies within 0.01 of 5, but 5.02 does not.
 */
import { expect, test } from 'vitest';
import { riskPresetOf } from './botRiskPresets';

test.each([
  [undefined, 'custom'],
  ['', 'custom'],
  ['5.004', 'balanced'],
  ['5.02', 'custom'],
  [10, 'aggressive'],
  ['2.0', 'conservative'],
  ['0', 'custom'],
  ['5abc', 'custom'],
])('a risk of %s is %s', (risk, preset) => expect(riskPresetOf(risk)).toBe(preset));
