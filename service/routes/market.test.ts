import { afterAll, beforeAll, expect, test } from 'vitest';
import { WebSocket } from 'ws';
import { type Service, startService } from '#service/main';

let service: Service;
beforeAll(async () => {
  service = await startService({ control: true });
});
afterAll(() => service.stop());

async function ask(path: string, init: RequestInit = {}) {
  const answer = await fetch(`${service.origin}/api/v1${path}`, init);
  return { status: answer.status, body: await answer.json() };
}

test.each([
  ['/markets/pairs?search=ether&limit=50', 200, [{ symbol: 'ETHUSDT', base: 'ETH' }, { symbol: 'ETCUSDT' }]],
  ['/markets/pairs?exchange=nowhere&limit=50', 404, { detail: { error: { code: 'EXCHANGE_INVALID' } } }],
  ['/markets/pair/NOUSDT', 404, { detail: { error: { code: 'PRICE_UNAVAILABLE' } } }],
  ['/markets/candles?symbol=BTCUSDT&tf=15&limit=10&until=0', 200, []],
  ['/markets/candles?symbol=BTCUSDT&tf=7&limit=10', 422, { detail: [{ loc: ['query', 'tf'] }] }],
  ['/markets/candles?symbol=BTCUSDT&tf=15&limit=-1', 422, { detail: [{ loc: ['query', 'limit'] }] }],
])('GET %s answers %i', async (path, status, body) => {
  expect(await ask(path)).toMatchObject({ status, body });
});

test('a cancelled order is gone from the list, and the other pages of its owner hear of it', async () => {
  const form = new URLSearchParams({ username: 'trader@corvane.test', password: 'corvane-demo' });
  const { access_token: token } = (await ask('/auth/jwt/login', { method: 'POST', body: form })).body;
  const headers = { Authorization: `Bearer ${token}` };
  const socket = new WebSocket(`${service.origin.replace('http', 'ws')}/api/v1/ws?token=${token}`);
  const event = new Promise((resolve) => socket.on('message', (data) => resolve(String(data))));
  await new Promise((resolve) => socket.on('open', resolve));

  const pending = '/orders?status=pending&limit=100';
  const [order] = (await ask(pending, { headers })).body.data;
  const cancel = `/orders/${order.id}?symbol=${order.pair}`;
  expect(await ask(cancel, { method: 'DELETE', headers })).toEqual({
    status: 200,
    body: { id: order.id, status: 'cancelled' },
  });
  expect((await ask(pending, { headers })).body.data).toEqual([]);
  expect(await event).toBe('{"type":"trade.lifecycle.closed"}');
  expect(await ask(cancel, { method: 'DELETE', headers })).toMatchObject({ status: 409 });
  expect(await ask(pending)).toMatchObject({ status: 401 });
});
