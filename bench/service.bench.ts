import { randomUUID } from 'node:crypto';
import { afterAll, bench, describe } from 'vitest';
import type { ControlCommand } from '#service/controlCommands';
import { startService } from '#service/main';
import { PAIRS } from '#service/prices/pairs';
import { DAY, TIMEFRAMES } from '#service/prices/timeframes';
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

async function control(command: ControlCommand): Promise<void> {
  await fetch(`${service.origin}/control`, { method: 'POST', body: JSON.stringify(command) });
}

/** Begins with a service as it is just after its start. */
async function signInAnew(): Promise<void> {
  await control({ do: 'reset' });
  await control({ do: 'setTokenLife', seconds: 1e7 });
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

let pages = 0;

/** Bars of another pair and another year each time, so that none of them is known already. */
function newCandles(tf: string): Promise<void> {
  pages += 1;
  const until = Math.floor(Date.now() / 1000) - ((pages * 37) % 1000) * DAY;
  const symbol = PAIRS[pages % PAIRS.length]?.symbol;
  return ask(`/markets/candles?symbol=${symbol}&tf=${tf}&limit=1000&until=${until}`);
}

describe('the local service answers over HTTP', () => {
  measure('the first look at the trader', 100, () => ask('/positions'), signInAnew);

  for (const tf of TIMEFRAMES) measure(`1,000 candles of timeframe ${tf}`, 16, () => newCandles(tf));
  for (const path of ['/markets/all-tickers', '/markets/heatmap', '/markets/sentiment']) {
    measure(
      `GET ${path}`,
      16,
      () => ask(path),
      () => control({ do: 'moveClock', ms: 5000 }),
    );
  }
  for (const path of [
    '/profile/equity-history?period=24h',
    '/profile/upnl-history',
    '/journal/summary?period=all-time',
    '/journal/log?period=all-time',
  ]) {
    measure(`GET ${path}`, 16, () => ask(path));
  }
  measure('POST /trade/place', 16, () => ask('/trade/place', { ...order, client_order_id: randomUUID() }));
});
