/*
 * Benchmarks how fast the local service's prices produce candles of one pair in five timeframes,
 * all drawn from a single shared instance.
 */
import { bench, describe } from 'vitest';
import { createPrices } from '#service/prices/createPrices';
import { findPair } from '#service/prices/pairs';

const prices = createPrices(Date.now);
const pair = findPair('BTCUSDT');
if (!pair) throw new Error('No BTCUSDT');

describe('the local service makes 1,000 candles (goal: less than 16 ms)', () => {
  for (const tf of ['1', '15', '240', 'D', 'M'] as const) {
    bench(`timeframe ${tf}`, () => {
      prices.candles(pair, tf, 1000);
    });
  }
});
