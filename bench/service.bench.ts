import { randomUUID } from 'node:crypto';
import { afterAll, bench, describe } from 'vitest';
import { startService } from '#service/main';
import { median } from './median';

const service = await startService({ control: true });
afterAll(() => service.stop());

let token = '';

async function ask(path: string, body?: object): Promise<void> {
  const headers = { Authorization: `Bearer ${token}` };
  const request = body ? { method: 'POST', headers, body: JSON.stringify(body) } : { headers };
  const response = await fetch(`${service.origin}/api/v1${path}`, request);
  if (!response.ok) throw new Error(`${path} answered ${response.status}: ${await response.text()}`);
  await response.arrayBuffer();
}

/** Begins with a service as it is just after its start. */
async function signInAnew(): Promise<void> {
  await fetch(`${service.origin}/control`, { method: 'POST', body: JSON.stringify({ do: 'reset' }) });
  const body = new URLSearchParams({ username: 'trader@corvane.test', password: 'corvane-demo' });
  const response = await fetch(`${service.origin}/api/v1/auth/jwt/login`, { method: 'POST', body });
  token = Object(await response.json()).access_token;
}

/** Prints how long an answer takes, beside how long it may take. */
function measure(name: string, goal: number, answer: () => Promise<void>, before?: () => Promise<void>): void {
  let times: number[] = [];
  const run = async () => {
    await before?.();
    const start = performance.now();
    await answer();
    times.push(performance.now() - start);
  };
  bench(name, run, {
    async setup() {
      times = [];
      await signInAnew();
    },
    teardown(_task, mode) {
      if (mode === 'run') console.log(`${name}: ${median(times).toFixed(1)} ms (goal: less than ${goal} ms)`);
    },
  });
}

const order = {
  pair: 'DOTUSDT',
  exchange: 'bybit',
  direction: 'long',
  type: 'limit',
  qty: '10',
  price: '0.5',
  leverage: 5,
  sl_price: '0.4',
  tp_price: '0.9',
};

describe('the local service answers over HTTP', () => {
  measure('the first look at the trader', 100, () => ask('/positions'), signInAnew);

  for (const tf of ['1', '3', '5', '15', '30', '60', '120', '240', '360', '720', 'D', 'W', 'M']) {
    measure(`1,000 candles of timeframe ${tf}`, 16, () => ask(`/markets/candles?symbol=BTCUSDT&tf=${tf}&limit=1000`));
  }
  for (const path of [
    '/markets/heatmap',
    '/profile/equity-history?period=24h',
    '/profile/upnl-history',
    '/journal/summary?period=all-time',
    '/journal/log?period=all-time',
  ]) {
    measure(`GET ${path}`, 16, () => ask(path));
  }
  measure('POST /trade/place', 16, () => ask('/trade/place', { ...order, client_order_id: randomUUID() }));
});
