/*
 * Runs the sockets on a real HTTP server and connects real clients, while the clock of the prices
 * and the interval timers are driven by hand. Server and prices are shared by all tests, whereas
 * the sockets are opened anew for each. A typical test subscribes or tells an event, calls
 * `settled` so that the service has handled it, moves time on with `aSecondLater`, and compares
 * the collected frames.
 */
import { createServer } from 'node:http';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { parseJson } from '#base/jsonText';
import { createPrices } from './prices/createPrices';
import { pairNamed } from './prices/pairs';
import { openSockets, type Sockets } from './sockets';

let now = Date.UTC(2026, 4, 14, 10, 36, 58);
const prices = createPrices(() => now);
const server = createServer();
let sockets: Sockets;
let origin = '';

beforeEach(async () => {
  now = Date.UTC(2026, 4, 14, 10, 36, 58);
  // Only intervals are faked. The network and the other timers must keep running, or connections
  // would never open.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const callerOf = async (token: string) => {
    // A token such as `of ann` belongs to the user `ann`; every other token has no owner, which
    // stands for an invalid one.
    const [, id] = /^of (.+)$/.exec(token) ?? [];
    return id ? { id, session: `${id}'s`, tab: '' } : null;
  };
  sockets = openSockets(server, { prices, callerOf });
  // Port 0 lets the system choose a free port, which is read back below.
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
  const address = server.address();
  if (typeof address === 'object') origin = `ws://127.0.0.1:${address?.port}/api/v1/ws`;
});

afterEach(async () => {
  sockets.stop();
  // `openSockets` adds its own upgrade listener to the shared server. If it stayed, the stopped
  // sockets of the last test would answer new connections as well.
  server.removeAllListeners('upgrade');
  await new Promise((closed) => server.close(closed));
  vi.useRealTimers();
});

function connect(url: string) {
  const socket = new WebSocket(url);
  const frames: unknown[] = [];
  socket.on('message', (data) => frames.push(parseJson(String(data))));
  // Gives code and reason as one string. The trim matters when there is no reason: `1006` instead
  // of `1006` and a space.
  const closed = new Promise<string>((resolve) =>
    socket.on('close', (code, reason) => resolve(`${code} ${reason}`.trim())),
  );
  // Without a listener, Node throws the error of a refused connection and the test would fail
  // before `closed` resolves.
  socket.on('error', () => {});
  // A string is sent as it stands, which allows messages that are not valid JSON.
  const say = (message: object | string) =>
    socket.send(typeof message === 'string' ? message : JSON.stringify(message));
  return { socket, frames, closed, say, open: new Promise((resolve) => socket.on('open', resolve)) };
}

/** Waits until a ping has returned. All earlier messages have been handled by then. */
async function settled({ socket }: { socket: WebSocket }): Promise<void> {
  const answered = new Promise((resolve) => socket.once('pong', resolve));
  socket.ping();
  await answered;
}

async function aSecondLater(client: { socket: WebSocket }): Promise<void> {
  // Both clocks must move together: `now` decides which prices are current, and the fake timers
  // make the service send them.
  now += 1000;
  vi.advanceTimersByTime(1000);
  await settled(client);
}

test('tickers and bars come once a second while they are subscribed', async () => {
  const btc = pairNamed('BTCUSDT');
  const client = connect(`${origin}/public`);
  await client.open;
  // Only the first two channels exist. The unknown exchange, the unknown timeframe and the
  // malformed name must be ignored without closing the connection.
  for (const channel of ['ticker.bybit.BTCUSDT', 'kline.1.BTCUSDT', 'ticker.nowhere.BTCUSDT', 'kline.7.BTCUSDT', 'x'])
    client.say({ type: 'subscribe', channel });
  client.say('{nonsense');
  await settled(client);
  expect(client.frames).toEqual([]);

  await aSecondLater(client);
  const [bar] = prices.candles(btc, '1', 1);
  expect(client.frames).toMatchObject([
    { type: 'ticker.update', channel: 'ticker.bybit.BTCUSDT', last_price: bar?.close },
    { type: 'kline.update', start: 1000 * (bar?.time ?? 0), close: bar?.close, confirm: false },
  ]);

  client.say({ type: 'unsubscribe', channel: 'ticker.bybit.BTCUSDT' });
  await settled(client);
  // Emptied in place, because the message listener keeps pushing to this same array.
  client.frames.length = 0;
  await aSecondLater(client);
  // The clock started at 10:36:58 and is now at 10:37:00, so a minute has just ended. The finished
  // bar is sent a last time with `confirm: true`, followed by the new one.
  const [closed, growing] = prices.candles(btc, '1', 2);
  expect(client.frames).toMatchObject([
    { start: 1000 * (closed?.time ?? 0), close: closed?.close, volume: closed?.volume, confirm: true },
    { start: 1000 * (growing?.time ?? 0), close: growing?.close, confirm: false },
  ]);

  client.say({ type: 'unsubscribe', channel: 'kline.1.BTCUSDT' });
  client.say({ type: 'subscribe', channel: 'kline.okx.1h.BTCUSDT' });
  // The timeframe is case-sensitive here: of `1h` and `1H` only the second yields frames, with the
  // bars that the prices keep under `60`.
  client.say({ type: 'subscribe', channel: 'kline.okx.1H.BTCUSDT' });
  await settled(client);
  client.frames.length = 0;
  await aSecondLater(client);
  const [elsewhere] = prices.candles(pairNamed('BTCUSDT', 'okx'), '60', 1);
  expect(client.frames).toMatchObject([{ channel: 'kline.okx.1H.BTCUSDT', close: elsewhere?.close }]);

  client.say({ type: 'unsubscribe', channel: 'kline.okx.1H.BTCUSDT' });
  await settled(client);
  client.frames.length = 0;
  await aSecondLater(client);
  expect(client.frames).toEqual([]);
  // The feed must stop its own interval once nobody is subscribed.
  expect(vi.getTimerCount(), 'only the pings are left').toBe(1);
});

test('liquidations are sent to subscribers', async () => {
  const client = connect(`${origin}/public`);
  await client.open;
  const channel = 'liquidation.bybit.BTCUSDT';
  client.say({ type: 'subscribe', channel });
  await settled(client);
  const btc = pairNamed('BTCUSDT');
  // A sudden fall of 10 percent sets off the liquidations.
  prices.setPrice(btc, prices.priceOf(btc) * 0.9);
  for (let i = 0; i < 20; i++) await aSecondLater(client);
  expect(client.frames.length).toBeGreaterThan(5);
  expect(client.frames.at(-1)).toMatchObject({ type: 'liquidation.event', channel, ts: expect.any(Number) });
  // The prices outlive this test, so the fall is undone for the next ones.
  prices.reset();
});

test('a client that sends too many or too long messages is disconnected', async () => {
  const loud = connect(`${origin}/public`);
  const verbose = connect(`${origin}/public`);
  await Promise.all([loud.open, verbose.open]);
  // One message more than the 1000 allowed between two pings. The faked interval stands still
  // meanwhile, so no ping resets the count.
  for (let i = 0; i < 1001; i++) loud.say({ type: 'pong' });
  // Above the service's own limit of 4096 characters but far below the payload limit of the
  // WebSocket server, so the service closes the socket with its own reason.
  verbose.say({ type: 'subscribe', channel: 'x'.repeat(5000) });
  expect(await loud.closed).toBe('1008 rate_exceeded');
  expect(await verbose.closed).toBe('1009 msg_too_large');
});

test('events reach all private sockets of their user and no others', async () => {
  const [first, second, other] = ['of%20ann', 'of%20ann', 'of%20bob'].map((token) =>
    connect(`${origin}?token=${token}`),
  );
  if (!first || !second || !other) throw new Error('No sockets');
  const all = [first, second, other];
  await Promise.all(all.map((client) => client.open));
  await Promise.all(all.map(settled));
  sockets.tell('ann', { type: 'trade.lifecycle.filled' });
  // Long enough for exactly one ping, which shows that the third socket is alive although it got
  // no event.
  vi.advanceTimersByTime(20_000);
  await Promise.all(all.map(settled));
  const ping = { type: 'ping' };
  const event = { type: 'trade.lifecycle.filled' };
  expect(all.map((client) => client.frames)).toEqual([[event, ping], [event, ping], [ping]]);
});

test('no events are sent while they are switched off', async () => {
  const client = connect(`${origin}?token=of%20ann`);
  await client.open;
  await settled(client);
  sockets.setTellsEvents(false);
  sockets.tell('ann', { type: 'trade.lifecycle.filled' });
  // A reset switches events on again, so only the event told after it arrives. The earlier one is
  // dropped, not kept for later.
  sockets.reset();
  sockets.tell('ann', { type: 'trade.lifecycle.closed' });
  await settled(client);
  expect(client.frames).toEqual([{ type: 'trade.lifecycle.closed' }]);
});

test('bad tokens are refused with the codes that tell the client to sign in again', async () => {
  expect(await connect(origin).closed).toBe('1008 token_missing');
  expect(await connect(`${origin}?token=old`).closed).toBe('4003 token_refused');
});

test('tests can push to sockets, close them and refuse new ones', async () => {
  const client = connect(`${origin}/public`);
  await client.open;
  sockets.push('public', { type: 'liquidation.event' });
  sockets.push('private', { type: 'alert.fired' });
  // This affects new connections only; the open one lasts until it is closed below.
  sockets.refuse('public', true);
  sockets.close('public', 1012, 'restart');
  expect(await client.closed).toBe('1012 restart');
  expect(client.frames).toEqual([{ type: 'liquidation.event' }]);
  // The handshake is answered with 503, so no WebSocket close frame exists and the client reports
  // 1006.
  expect(await connect(`${origin}/public`).closed).toBe('1006');
  sockets.refuse('public', false);
  await connect(`${origin}/public`).open;
});
