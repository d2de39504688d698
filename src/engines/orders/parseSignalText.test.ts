import { expect, test } from 'vitest';
import { parseSignalText, type SignalFields } from './parseSignalText';

const nothing: SignalFields = { pair: null, dir: null, entry: null, entryRange: null, sl: null, tps: [] };

test.each<[string, Partial<SignalFields>]>([
  [
    'BTCUSDT LONG\nEntry 65000 - 64000\nSL 63000\nTP1 66000\nTP2 67000',
    { pair: 'BTCUSDT', dir: 'long', entry: 64500, entryRange: [64000, 65000], sl: 63000, tps: [66000, 67000] },
  ],
  ['ETH short entry: 3000 sl: 3100 tp: 2900', { pair: 'ETHUSDT', dir: 'short', entry: 3000, sl: 3100, tps: [2900] }],
  ['$SOL buy 150', { pair: 'SOLUSDT', dir: 'long', entry: 150 }],
  ['BTC/USD long 65000', { pair: 'BTCUSDT', dir: 'long', entry: 65000 }],
  ['XYZW SELL ABC', { pair: 'XYZWUSDT', dir: 'short' }],
  ['#DOGE-USDC short zone @ 0.2–0.21', { pair: 'DOGEUSDT', dir: 'short', entry: 0.205, entryRange: [0.2, 0.21] }],
  [
    'sol buy limit 150\nTPs:\n110\n120 $\n130\n\n140',
    { pair: 'SOLUSDT', dir: 'long', entry: 150, tps: [110, 120, 130] },
  ],
  ['SOL long 150 TP66000 sl149.', { pair: 'SOLUSDT', dir: 'long', entry: 150, sl: 149, tps: [66000] }],
  // A comma may part thousands, and a number is no coin.
  ['BTC long Entry: 65,000 SL: 63,000 TP: 0,5', { pair: 'BTCUSDT', dir: 'long', tps: [0.5] }],
  ['BTC long entry 65000 USDT sl 64000 USDT', { pair: 'BTCUSDT', dir: 'long', entry: 65000, sl: 64000 }],
  ['ETH buy 3000, take profit USDT 3100', { pair: 'ETHUSDT', dir: 'long', entry: 3000 }],
  ['hello', { pair: 'HELLOUSDT' }],
])('%s', (text, found) => {
  expect(parseSignalText(text)).toEqual({ ...nothing, ...found });
});

test('an empty text is no signal', () => {
  expect(parseSignalText(' \n ')).toBeNull();
});

test.each(['long', 'entry ', 'tp ', 'tp\n', 'sl:', '.', '1,', ' \n', 'USD', '$A', 'entry 1 - '])(
  'a signal is found behind ten thousand characters of "%s"',
  (noise) => {
    const begin = performance.now();
    expect(parseSignalText(`${noise.repeat(10_000 / noise.length)}\n\nSL 63000`)?.sl).toBe(63000);
    // A search that goes back and forth takes minutes here, whatever the machine.
    expect(performance.now() - begin).toBeLessThan(5_000);
  },
);
