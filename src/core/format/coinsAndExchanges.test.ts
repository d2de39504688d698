/*
 * Checks how coins and exchanges are named and coloured when symbols come in many spellings, or
 * not at all.
 */
import { expect, test } from 'vitest';
import { coinGradient } from './coinGradient';
import { coinIconSlug, coinInitial } from './coinIcon';
import { exchangeDisplayName } from './exchangeNames';

// "X1000" keeps its ending because just one letter would remain, and "1M" stays whole because a
// multiplier prefix needs a name after it.
test.each([
  ['BTCUSD', 'btc'],
  [' ethusdt ', 'eth'],
  ['USDCUSDT', 'usdc'],
  ['1000PEPEUSDT', 'pepe'],
  ['1000000MOGUSDT', 'mog'],
  ['1MBABYDOGEUSDT', 'babydoge'],
  ['ETH1000USDT', 'eth'],
  ['X1000USDT', 'x1000'],
  ['1MUSDT', '1m'],
  ['1INCHUSDT', '1inch'],
  ['BEAMXUSDT', 'beam'],
  ['', ''],
  [null, ''],
])('the icon of %s is called "%s"', (symbol, slug) => {
  expect(coinIconSlug(symbol)).toBe(slug);
});

test('a coin without an icon shows its initial', () => {
  expect([' sol', '1000PEPE', '', undefined].map(coinInitial)).toEqual(['S', '1', '?', '?']);
});

test('a pair has the same two colours on every device', () => {
  // The second hue is 24 degrees further on the colour wheel, 223 + 24 = 247.
  expect(coinGradient('BTCUSDT')).toEqual({ c1: 'oklch(68% 0.18 223)', c2: 'oklch(78% 0.16 247)' });
});

test('exchanges are shown by their own names', () => {
  expect(['OKX', 'gateio', 'huobi', '', null].map(exchangeDisplayName)).toEqual(['OKX', 'Gate', 'Huobi', '', '']);
});
