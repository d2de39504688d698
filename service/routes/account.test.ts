/*
 * Drives the service through request keys such as `POST /trade/place` and compares its answers on
 * positions, orders, journal, equity and bot state with each other. Prices, fill time and clock
 * are set through `control`, so each expected number can be worked out by hand. The tests start
 * from `signedIn`, which puts DOTUSDT at 2, and vary the shared `order`, whose worth is 200 at
 * that price.
 */
import { expect, test } from 'vitest';
import { testService } from '#service/testService';

const { call, control, tokenOf } = testService();

/**
 * Stop 1 and target 9 lie far outside the prices set below, 1.7 to 2.5, so neither closes a
 * position in the middle of a test. Amounts are texts but `leverage` is a number; as a text it is
 * refused.
 */
const order = {
  pair: 'DOTUSDT',
  exchange: 'bybit',
  source: 'MANUAL',
  direction: 'long',
  type: 'market',
  qty: '100',
  price: null,
  leverage: 5,
  sl_price: '1',
  tp_price: '9',
  client_order_id: 'trd_1',
};

/**
 * `get` returns only the body, so a refusal shows up as an unexpected body, while `send` keeps the
 * status for checking. `dots` filters by pair, so positions in other pairs don't disturb the
 * expectations.
 */
async function signedIn(user = 'trader') {
  const token = await tokenOf(`${user}@corvane.test`);
  await control({ do: 'setPrice', symbol: 'DOTUSDT', price: 2 });
  const get = async (path: string) => (await call(`GET ${path}`, { token })).body;
  const send = (key: string, body?: unknown) => call(key, { token, body });
  const dots = async () => (await get('/positions')).filter(({ pair }: { pair: string }) => pair === 'DOTUSDT');
  return { get, send, dots };
}

test('a position closed by hand has the same profit in the journal log, its summary and the PnL of the day', async () => {
  const { get, send, dots } = await signedIn();
  await control({ do: 'setFillTime', seconds: 0 });
  const period = 'period=daily&tz_offset_min=420';
  // Read before the trade, so that only the increase is compared and earlier trades of the day
  // don't matter.
  const [today, before] = [await get('/pnl/today'), await get(`/journal/summary?${period}`)];
  expect(await send('POST /trade/place', order)).toMatchObject({ status: 200 });
  const [{ id }] = await dots();
  await control({ do: 'setPrice', symbol: 'DOTUSDT', price: 2.5 });
  expect(await send(`POST /positions/${id}/close-partial`, { qty: '40' })).toMatchObject({ status: 200 });
  expect(await dots()).toMatchObject([{ id, qty: '60' }]);
  expect(await send(`POST /positions/${id}/close`)).toMatchObject({ status: 200 });
  // Closing twice must be refused, and here the body is the bare code, not an object with
  // `detail`.
  expect(await send(`POST /positions/${id}/close`)).toMatchObject({ status: 409, body: 'ZERO_POSITION' });

  const { entries } = await get(`/journal/log?${period}`);
  // The log runs from old to new: the 40 closed first come before the remaining 60.
  const [part, rest] = entries.slice(-2);
  expect([rest, part]).toMatchObject([
    { pair: 'DOTUSDT', qty: 60, close_reason: 'MANUAL', time: expect.stringMatching(/^\d\d:\d\d$/) },
    { pair: 'DOTUSDT', qty: 40, outcome: 'win', side: 'BUY' },
  ]);
  const earned = rest.pnl + part.pnl;
  // The rise from 2 to 2.5 earns 20 on 40 coins and 30 on 60. Precision 0 allows a deviation below
  // 0.5, which leaves room for small costs. The comparisons after it are exact to six decimals,
  // since they are about the same trades.
  expect(earned).toBeCloseTo(50, 0);
  const after = await get(`/journal/summary?${period}`);
  expect(after.pnl_usd - before.pnl_usd).toBeCloseTo(earned, 6);
  expect((await get('/pnl/today')).realized_usd - today.realized_usd).toBeCloseTo(earned, 6);
  const { equity_usd, per_exchange_slot } = await get('/profile/equity-summary');
  const { bybit, binance } = per_exchange_slot;
  const slots = [bybit.manual, binance.manual, binance.bot].map(Number);
  expect(slots.reduce((sum, each) => sum + each)).toBeCloseTo(Number(equity_usd), 6);
});

test('the emergency stop needs its word, closes automatic positions and refuses orders until trading is resumed', async () => {
  const { get, send } = await signedIn();
  const { auto_count, manual_count } = await get('/profile/bot-summary');
  // The word counts only in capitals, and a refused attempt must leave the state untouched.
  expect(await send('POST /bot/emergency-stop', { confirm: 'darurat' })).toMatchObject({ status: 400 });
  expect(await get('/bot/status')).toEqual({ auto_paused: false, emergency_active: false });
  const stop = await send('POST /bot/emergency-stop', { confirm: 'DARURAT' });
  expect(stop.body).toMatchObject({ closed_count: auto_count, failed_count: 0 });
  expect(await get('/profile/bot-summary')).toEqual({ auto_count: 0, manual_count });
  const refused = await send('POST /trade/place', order);
  expect(refused.body.detail.error.code).toBe('EMERGENCY_ACTIVE');
  await send('POST /bot/resume');
  expect(await send('POST /trade/place', order)).toMatchObject({ status: 200 });
});

test('a pause refuses new orders, and keeps resting ones from the exchange until trading is resumed', async () => {
  const { get, send, dots } = await signedIn();
  await control({ do: 'setFillTime', seconds: 0 });
  await send('POST /trade/place', { ...order, type: 'limit', price: '1.8' });
  const resting = async () => (await get('/orders?pair=DOTUSDT&status=pending')).data;
  const [{ id }] = await resting();

  await send('POST /bot/pause');
  // A new `client_order_id`, since `trd_1` belongs to the resting limit. The refusal can then only
  // come from the pause.
  expect((await send('POST /trade/place', { ...order, client_order_id: 'trd_2' })).body.detail.error.code).toBe(
    'BOT_PAUSED',
  );
  await send(`PATCH /zones/id/${id}`, { entry: 1.9 });
  // 1.7 is below both the old limit of 1.8 and the new one of 1.9, so an order resting on the
  // exchange would be filled here.
  await control({ do: 'setPrice', symbol: 'DOTUSDT', price: 1.7 });
  expect(await resting()).toMatchObject([{ id, price: '1.9', exchange_resting: false }]);
  expect(await dots()).toEqual([]);

  // Back above 1.9 before resuming, so that the order rests again instead of being filled at once.
  await control({ do: 'setPrice', symbol: 'DOTUSDT', price: 2 });
  await send('POST /bot/resume');
  expect(await resting()).toMatchObject([{ id, exchange_resting: true }]);
  // 1.85 reaches the changed limit of 1.9 but not the old 1.8, so a fill proves that the change
  // made during the pause counts.
  await control({ do: 'moveClock', ms: 1000 }, { do: 'setPrice', symbol: 'DOTUSDT', price: 1.85 });
  expect(await dots()).toMatchObject([{ entry_price: '1.9' }]);
});

test('a limit that a pause has withdrawn is not placed again without its key', async () => {
  const { get, send } = await signedIn();
  await send('POST /trade/place', { ...order, type: 'limit', price: '1.8' });
  await send('POST /bot/pause');
  await send('DELETE /profile/api-credentials/bybit/live');
  await send('POST /bot/resume');
  // 1.7 would fill the limit at 1.8 if resuming had placed it again.
  await control({ do: 'moveClock', ms: 1000 }, { do: 'setPrice', symbol: 'DOTUSDT', price: 1.7 });
  expect((await get('/orders?pair=DOTUSDT&status=pending')).data).toMatchObject([{ exchange_resting: false }]);
});

test('a preview has the fees and the risk of its order', async () => {
  const { send } = await signedIn();
  const limit = { ...order, type: 'limit', price: '2', qty: '100.07', sl_price: '1.9', tp_price: '2.3' };
  await control({ do: 'setPrice', symbol: 'DOTUSDT', price: 2.1 });
  // The limit of 2 is below the price of 2.1, so it rests and pays the lower fee on entry. Risk is
  // 100 × (2 − 1.9) = 10, the net ratio (30 − 0.15) / 10.15 = 2.94, and break-even 2 + 0.15 / 100.
  // With a maintenance rate of 0.01, liquidation is at 2 × (1 − 1/5) / 0.99 = 1.6162.
  const { body } = await send('POST /trade/preview', limit);
  // Fees of 0.02 % and 0.055 % of 200.
  expect(body).toMatchObject({
    qty_rounded: '100',
    risk_usdt: '10',
    fees_estimate: '0.15',
    risk_usdt_net: '10.15',
    current_rr_net: 2.94,
    break_even_price: '2.0015',
    max_leverage: 50,
    safe_max_leverage: 14,
    estimated_liq_price: '1.6162',
    below_min: false,
  });
  await control({ do: 'setPrice', symbol: 'DOTUSDT', price: 1.95 });
  const atOnce = await send('POST /trade/preview', limit);
  expect(atOnce.body.fees_estimate, '0.055 % twice, since the limit is filled at once').toBe('0.22');
});

// An empty order gets 404 because its missing pair is looked up before other fields are read.
// Closing part of an unknown position gets 409, like one already closed.
test.each([
  ['POST /trade/place', {}, 404],
  ['POST /trade/place', { ...order, qty: 'many' }, 422],
  ['POST /trade/place', { ...order, leverage: '5' }, 422],
  ['POST /trade/place', { ...order, type: 'limit', price: '1.5', expire_hours: 1e12 }, 422],
  ['POST /trade/preview', { ...order, tp_price: { a: 1 } }, 422],
  ['POST /trade/compute-sl', { pair: 'DOTUSDT' }, 422],
  ['POST /positions/x/close-partial', { qty: '1' }, 409],
  ['GET /journal/log?period=hourly', undefined, 422],
  ['GET /journal/summary?period=daily&date=soon', undefined, 422],
  ['GET /profile/equity-history?period=daily&date=2026-05-14&tz_offset_min=x', undefined, 422],
])('%s with %o answers %i', async (key, body, status) => {
  const { send } = await signedIn();
  expect(await send(key, body)).toMatchObject({ status });
});

test('an order with the safe leverage of its preview is accepted after the price has moved', async () => {
  const { send } = await signedIn();
  const auto = { ...order, risk_auto_mode: true, sl_price: '1.97' };
  const { safe_max_leverage } = (await send('POST /trade/preview', auto)).body;
  expect(safe_max_leverage).toBeGreaterThan(20);
  // The stop is now 0.031 away instead of 0.03, so a limit calculated afresh could be slightly
  // below the one previewed.
  await control({ do: 'setPrice', symbol: 'DOTUSDT', price: 2.001 });
  expect(await send('POST /trade/place', { ...auto, leverage: safe_max_leverage })).toMatchObject({ status: 200 });
});

test('positions and equity of an exchange disappear with its key', async () => {
  const { get, send } = await signedIn();
  expect(await send('DELETE /profile/api-credentials/bybit/live')).toMatchObject({ status: 200 });
  expect(await get('/positions?exchange=bybit')).toEqual([]);
  const { per_exchange } = await get('/profile/equity-summary');
  // `toEqual` rather than `toMatchObject`, so that a leftover bybit entry fails the test.
  expect(per_exchange).toEqual({ binance: expect.any(String) });
});

test('equity and journal are empty for a user without an exchange key, and can still be read', async () => {
  const { get } = await signedIn('new');
  expect(await get('/profile/equity-summary')).toMatchObject({ equity_usd: '0', closed_trades_count: 0 });
  expect(await get('/journal/summary?period=yearly&tz_offset_min=0')).toMatchObject({ trades_total: 0, pnl_usd: 0 });
  expect(await get('/profile/equity-history?period=24h')).toMatchObject({ data_from: null });
});
