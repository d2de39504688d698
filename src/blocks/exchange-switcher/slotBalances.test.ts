/*
 * Pins down how balances read: the order of the slots, the rounding, and a lone slot without its
 * name.
 */
import { expect, test } from 'vitest';
import { slotBalances } from './slotBalances';

test.each([
  [{ bot: 0, manual: 12.5 }, 'MANUAL $12.50 · BOT —'],
  [{ shared: 'x', bot: '1234.567', manual: null }, 'MANUAL — · BOT $1234.57 · SHARED —'],
  [{ manual: '7480.5' }, '$7480.50'],
  [{}, ''],
  [undefined, ''],
])('the balances of %j read %j', (slots, text) => {
  expect(slotBalances(slots)).toBe(text);
});
