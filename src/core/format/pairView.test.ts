/*
 * Checks that a watchlist row with gaps still becomes a full view.
 */
import { expect, test } from 'vitest';
import { toPairView } from './pairView';

test('missing figures of a pair on the watchlist become 0, and a missing name stays empty', () => {
  expect(toPairView({ symbol: 'ETHUSDT', current_price: '3100.50', change_24h_pct: '-1.2' })).toMatchObject({
    sym: 'ETHUSDT',
    base: 'ETH',
    price: 3100.5,
    change: -1.2,
  });
  // Only USDT is cut off, so ETHUSDC stays whole. The text "NaN" counts as missing.
  expect(toPairView({ symbol: 'ETHUSDC', current_price: null, change_24h_pct: `${Number.NaN}` })).toMatchObject({
    base: 'ETHUSDC',
    price: 0,
    change: 0,
  });
  // Parsing gives an untyped value, which lets a row without its fields compile.
  expect(toPairView(JSON.parse('{}'))).toMatchObject({ sym: '', base: '', price: 0, change: 0 });
});
