/*
 * Checks what readExits makes of the two typed fields: a patch with just the changes, null for no
 * change, or the name of the field that is wrong. The tables cover accepted input, refused input
 * and commas that can be read in two ways.
 */
import { expect, test } from 'vitest';
import { samplePosition } from '#records/samplePosition';
import type { Position, SlTpPatch } from '#records/trading';
import { readExits } from './readExits';

/**
 * The stop ends in ".50", so typing 62000.5 shows that prices are compared as numbers.
 */
const position: Position = { ...samplePosition, sl_price: '62000.50', tp_price: '66000' };
/**
 * targetsOf prefers a filled `tps` to `tp_price`, so this replaces the single target.
 */
const severalTargets = { tps: ['66000', '67000'] } as const;
/**
 * At such a low entry price, a comma may well be a decimal one.
 */
const CHEAP = { entry_price: '2.9', sl_price: null, tp_price: null } as const;
/**
 * Fields left null are those that the patch doesn't change.
 */
const patch = (changes: Partial<SlTpPatch>) => ({ sl_price: null, tp_price: null, tp_prices: null, ...changes });

test.each([
  ['62000.5', '66000', {}, null],
  ['62000.5', '', {}, null],
  ['62500', '66000', {}, patch({ sl_price: '62500' })],
  [' 62500,5 ', '66000', {}, patch({ sl_price: '62500.5' })],
  ['', '67000', {}, patch({ tp_price: '67000' })],
  ['', '66000,67000  68000', {}, patch({ tp_prices: ['66000', '67000', '68000'] })],
  ['', '66000 / 67000/68000', {}, patch({ tp_prices: ['66000', '67000', '68000'] })],
  ['62,500', '66,000, 67,000.50', {}, patch({ sl_price: '62500', tp_prices: ['66000', '67000.50'] })],
  ['2,5', '3.5,4', CHEAP, patch({ sl_price: '2.5', tp_prices: ['3.5', '4'] })],
  ['2,450', '', CHEAP, patch({ sl_price: '2.45' })],
  ['', '3.5, 4', CHEAP, patch({ tp_prices: ['3.5', '4'] })],
  ['stop', '67000', {}, patch({ tp_price: '67000' })],
  ['62000.5', '66000 67000', severalTargets, null],
  ['62000.5', '66000', severalTargets, patch({ tp_price: '66000' })],
  ['62500', '66000', { sl_price: null }, patch({ sl_price: '62500' })],
] as const)('stop "%s" with targets "%s" of %o sends %o', (stop, targets, part, sent) => {
  expect(readExits({ ...position, ...part }, stop, targets)).toEqual({ wrong: null, patch: sent });
});

// The word "stop" is refused here because the target of 66000 is unchanged. Beside a new target,
// as in the table above, it is ignored.
test.each([
  ['6,250', '66000', 'stop'],
  ['6,250', '67000', 'stop'],
  ['62.500', '66000', 'stop'],
  ['', '67.000', 'targets'],
  ['0', '67000', 'stop'],
  ['stop', '66000', 'stop'],
  ['', '0', 'targets'],
  ['62500', '65000 66000 67000 68000', 'targets'],
  ['62500', '1e5', 'targets'],
] as const)('stop "%s" with targets "%s" is refused for its %s', (stop, targets, wrong) => {
  expect(readExits(position, stop, targets)).toEqual({ wrong });
});

// "3,5,4" could be 3.5 and 4, or three targets.
test.each([
  ['3,5', '2.9'],
  ['3,5 4', '2.9'],
  ['4 3,5,', '2.9'],
  ['3,5,4', '2.9'],
  ['12,13', '2.9'],
  ['145,810', '138'],
] as const)('targets "%s" may be one price or two beside %s, and are refused', (targets, entry) => {
  expect(readExits({ ...position, ...CHEAP, entry_price: entry }, '', targets)).toEqual({ wrong: 'targets' });
});
