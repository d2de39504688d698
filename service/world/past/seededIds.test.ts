/*
 * Checks that the count kept for each second makes ids of the same second differ.
 */
import { expect, test } from 'vitest';
import { seededIds } from './seededIds';

test('things of the same second have different ids, even if others come between them', () => {
  expect(new Set([7, 8, 7, 7].map(seededIds('trader'))).size).toBe(4);
});
