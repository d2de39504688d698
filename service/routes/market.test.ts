/*
 * Checks market, calendar and order requests through the API of a running test service. The table
 * covers single requests without a sign-in, while the second test follows one order through its
 * cancellation with a WebSocket open beside it.
 */
import { expect, test } from 'vitest';
import { WebSocket } from 'ws';
import { testService } from '#service/testService';

const { origin, call, tokenOf } = testService();

// `toMatchObject` ignores extra fields of an object but compares the length of an array, so `[]`
// demands an empty answer. In the first row, `bitco` is in neither symbol, so the match has to
// come from the names of the pairs.
test.each([
  ['/markets/pairs?search=bitco&limit=50', 200, [{ symbol: 'BTCUSDT', base: 'BTC' }, { symbol: 'BCHUSDT' }]],
  ['/markets/pairs?search=okb&limit=50', 200, []],
  ['/markets/pairs?search=okb&exchange=okx&limit=50', 200, [{ symbol: 'OKBUSDT' }]],
  ['/markets/pairs?search=sei&exchange=bybit&limit=50', 200, [{ symbol: 'SEIUSDT' }]],
  ['/markets/pairs?search=sei&exchange=okx&limit=50', 200, []],
  ['/markets/pairs?exchange=nowhere&limit=50', 404, { detail: { error: { code: 'EXCHANGE_INVALID' } } }],
  ['/markets/pair/NOUSDT', 404, { detail: { error: { code: 'PRICE_UNAVAILABLE' } } }],
  ['/markets/candles?symbol=BTCUSDT&tf=15&limit=10&until=0', 200, []],
  ['/markets/candles?symbol=BTCUSDT&tf=7&limit=10', 422, { detail: [{ loc: ['query', 'tf'] }] }],
  ['/news/calendar?until=-271821-04-20', 422, { detail: [{ loc: ['query', 'until'] }] }],
  ['/markets/candles?symbol=BTCUSDT&tf=15&limit=-1', 422, { detail: [{ loc: ['query', 'limit'] }] }],
])('GET %s answers %i', async (path, status, body) => {
  expect(await call(`GET ${path}`)).toMatchObject({ status, body });
});

test('a cancelled order is gone from the list, and the open pages of its owner are notified', async () => {
  const token = await tokenOf('trader@corvane.test');
  const socket = new WebSocket(`${origin().replace('http', 'ws')}/api/v1/ws?token=${token}`);
  // The promise keeps the first message only. The listener is added before the order is cancelled,
  // so the event can't slip past it.
  const event = new Promise((resolve) => socket.on('message', (data) => resolve(String(data))));
  await new Promise((resolve) => socket.on('open', resolve));

  const pending = 'GET /orders?status=pending&limit=100';
  const [order, ...others] = (await call(pending, { token })).body.data;
  const cancel = `DELETE /orders/${order.id}?symbol=${order.pair}`;
  expect(await call(cancel, { token })).toMatchObject({ status: 200, body: { id: order.id, status: 'cancelled' } });
  // The other orders must be unchanged and in the same order, not just the same number.
  expect((await call(pending, { token })).body.data).toEqual(others);
  expect(await event).toBe('{"type":"trade.lifecycle.closed"}');
  // Repeating the request is a conflict, since the order is no longer pending.
  expect(await call(cancel, { token })).toMatchObject({ status: 409 });
  expect(await call(pending)).toMatchObject({ status: 401 });
});
