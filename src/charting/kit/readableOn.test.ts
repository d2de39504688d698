/*
 * Pins where text turns from black to white: the lighter red takes black, the darker one white.
 */
import { expect, test } from 'vitest';
import { readableOn } from './readableOn';

test.each([
  ['#26c66a', '#000000'],
  ['#1a9c55', '#000000'],
  ['#e8553a', '#000000'],
  ['#c94228', '#ffffff'],
  ['#13151f', '#ffffff'],
])('text on %s is written in %s, which has more contrast', (ground, text) => {
  expect(readableOn(ground)).toBe(text);
});
