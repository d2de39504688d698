/*
 * Checks that colors may have spaces or three digits, that unreadable ones become grey, and that
 * opacity is held between 0 and 1. Also checks one price for each number of label decimals.
 */
import { expect, test } from 'vitest';
import { colorWithAlpha } from './colorWithAlpha';
import { pocLabelDecimals } from './drawVolumeProfile';

test.each([
  ['#3b82f6', 0.5, 'rgba(59, 130, 246, 0.5)'],
  [' fff ', 7, 'rgba(255, 255, 255, 1)'],
  ['red', 0.08, 'rgba(148, 163, 184, 0.08)'],
  ['#12345', -1, 'rgba(148, 163, 184, 0)'],
])('%s with an opacity of %d is %s', (color, alpha, expected) => expect(colorWithAlpha(color, alpha)).toBe(expected));

test.each([
  [64_000, 2],
  [3.2, 3],
  [0.5, 5],
  [0.0001, 7],
])('a point of control at %d has %i decimals', (price, decimals) => expect(pocLabelDecimals(price)).toBe(decimals));
