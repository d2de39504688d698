import { expect, test } from 'vitest';
import { testService } from '#service/testService';

const { call, control, tokenOf } = testService();

test('a new bot is proposed around the price of this moment, and no smaller than the exchange takes it', async () => {
  const token = await tokenOf('trader@corvane.test');
  const ask = async (key: string) => (await call(`GET ${key}`, { token })).body;
  for (const price of [95_000, 40_000]) {
    await control({ do: 'setPrice', symbol: 'BTCUSDT', price });
    const { low, high, atr, current } = await ask('/grid/suggest-range?pair=BTCUSDT&tf=60&exchange=bybit&mult=4');
    expect(current).toBe(price);
    expect([current - low, high - current].map((width) => width / atr)).toEqual([
      expect.closeTo(4, 2),
      expect.closeTo(4, 2),
    ]);

    const { min_qty } = await ask('/grid/min-spec?pair=BTCUSDT&exchange=bybit');
    const { min_buy_usd } = await ask('/dca/min-buy?pair=BTCUSDT&exchange=bybit&leverage=4');
    expect(min_buy_usd).toBeCloseTo((min_qty * price) / 4, 1);
  }
});
