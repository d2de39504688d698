/*
 * Checks the order of the tiles, including the place of an item without a change, and how the
 * limit on their number gives way to a search.
 */
import { expect, test } from 'vitest';
import { arrangeTiles, type TileOrder } from './arrangeTiles';

/**
 * The price can stay null, since arranging reads only the symbol and the change.
 */
const item = (symbol: string, change: `${number}` | null = null) => ({
  symbol,
  current_price: null,
  change_24h_pct: change,
});

test.each<[TileOrder, string]>([
  ['default', 'C A D B'],
  ['alpha', 'A B C D'],
  ['gainers', 'B C D A'],
  ['losers', 'D C B A'],
])('tiles in the order "%s" are %s', (order, expected) => {
  // A has no change, so it ends both `gainers` (10, 3.1, -2) and `losers` (-2, 3.1, 10).
  const items = [item('C', '3.1'), item('A'), item('D', '-2'), item('B', '10')];
  const { shown } = arrangeTiles(items, { search: '', order, isWhole: false });
  expect(shown.map(({ symbol }) => symbol).join(' ')).toBe(expected);
});

test('a long list shows its first tiles, a search all that it finds', () => {
  const items = Array.from({ length: 20 }, (_, n) => item(n < 18 ? `SOL${n}` : `BTC${n}`));
  const view = { order: 'default', isWhole: false } as const;
  expect(arrangeTiles(items, { ...view, search: '' })).toMatchObject({ found: 20, canGrow: true });
  expect(arrangeTiles(items, { ...view, search: '' }).shown).toHaveLength(16);
  // The space and the lower case must not matter. The 18 matches exceed the limit of 16, yet none
  // is held back.
  expect(arrangeTiles(items, { ...view, search: ' sol' })).toMatchObject({ found: 18, canGrow: false });
  expect(arrangeTiles(items, { ...view, search: 'sol' }).shown).toHaveLength(18);
});
