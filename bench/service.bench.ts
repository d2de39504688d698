import { randomUUID } from 'node:crypto';
import { afterAll, bench, describe } from 'vitest';
import { startService } from '#service/main';

const service = await startService();
afterAll(() => service.stop());

async function ask(path: string, init: RequestInit = {}): Promise<unknown> {
  const response = await fetch(`${service.origin}/api/v1${path}`, init);
  if (!response.ok) throw new Error(`${path} answered ${response.status}: ${await response.text()}`);
  return response.json();
}

const signIn = new URLSearchParams({ username: 'trader@corvane.test', password: 'corvane-demo' });
const { access_token: token } = Object(await ask('/auth/jwt/login', { method: 'POST', body: signIn }));

const order = {
  pair: 'DOTUSDT',
  exchange: 'bybit',
  source: 'MANUAL',
  direction: 'long',
  type: 'limit',
  qty: '10',
  price: '0.5',
  leverage: 5,
  sl_price: '0.4',
  tp_price: '0.9',
};

describe('the local service answers over HTTP (goal: median below 16 ms)', () => {
  for (const tf of ['1', '3', '5', '15', '30', '60', '120', '240', '360', '720', 'D', 'W', 'M']) {
    bench(`1,000 candles of timeframe ${tf}`, async () => {
      await ask(`/markets/candles?symbol=BTCUSDT&tf=${tf}&limit=1000`);
    });
  }

  bench('POST /trade/place', async () => {
    await ask('/trade/place', {
      method: 'POST',
      headers: { Authorization: `Bearer ${token}`, 'Content-Type': 'application/json' },
      body: JSON.stringify({ ...order, client_order_id: randomUUID() }),
    });
  });
});
