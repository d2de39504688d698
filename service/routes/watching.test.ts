/*
 * Tests zones, signals, alerts, charts and notices through the HTTP interface of a running test
 * service. `call` sends requests as a user, while `control` moves prices and the clock, so a test
 * decides itself when a zone or signal is reached. Most trading tests follow one path: set a price
 * away from the level, create the zone or signal, move the price, then read what still waits and
 * which orders exist. The order of these moves is the substance of the tests.
 */
import { expect, test } from 'vitest';
import { WebSocket } from 'ws';
import type { Candle } from '#records/market';
import type { Position } from '#records/trading';
import type { Zone } from '#records/zones';
import { testService } from '#service/testService';

const { origin, call, control, printed, tokenOf } = testService();
/**
 * Body of a refusal that carries a code. Answers with status 422 have a list under `detail`
 * instead, which names the field.
 */
const code = (name: string) => ({ detail: { error: { code: name } } });
const trader = () => tokenOf('trader@corvane.test');

const BTC = { pair: 'BTCUSDT', exchange: 'bybit' };
/**
 * Base for requests; tests spread it and override single fields. A change here reaches the
 * refusals below too, for example the one that sets `zone_high` to 40 and so makes the band empty.
 */
const zone = { symbol: 'SOLUSDT', direction: 'BUY', zone_low: 40, zone_high: 42, tf: 'H1', rr: '1:2' };
const signal = { mode: 'pending', symbol: 'BTCUSDT', direction: 'BUY', entry: 1000, sl: 900, tps: [1200] };

// Each row breaks one rule, and an empty object as the answer means that just the status matters.
// Impossible values, such as a stop of 1100 above a BUY entry of 1000, give 400, while malformed
// ones give 422. The body with `__proto__` is written as text, because in an object literal that
// name sets the prototype instead of creating a key, and it would be lost in the JSON.
test.each([
  ['POST /alerts', { type: 'price', ...BTC, pair: 'NOUSDT' }, 404, code('PRICE_UNAVAILABLE')],
  ['POST /alerts', { type: 'zone', ...BTC, exchange: 'nowhere' }, 404, code('EXCHANGE_INVALID')],
  ['POST /alerts', { type: 'news', ...BTC, keywords: [' '] }, 422, { detail: [{ loc: ['body', 'keywords'] }] }],
  ['POST /alerts/proximity', { ...BTC, direction: 'any', target_price: '9', proximity_pct: '51' }, 422, {}],
  ['PATCH /alerts/none', { enabled: true }, 404, code('ALERT_NOT_FOUND')],
  ['POST /alerts/zone-watch', { ...BTC, zone_low: '2', zone_high: '1', source: 'manual' }, 422, {}],
  ['POST /zones', { ...zone, zone_high: 40 }, 400, code('ZONE_INVALID')],
  ['POST /zones', { ...zone, direction: 'SELL', zone_low: 10, rr: '1:4' }, 400, code('ZONE_INVALID')],
  ['POST /zones', { ...zone, rr: '2' }, 422, { detail: [{ loc: ['body', 'rr'] }] }],
  ['POST /signal/manual', { ...signal, sl: 1100, leverage: 5 }, 400, code('SIGNAL_INVALID')],
  ['POST /signal/manual', { ...signal, leverage: 5, split_entries: [] }, 422, {}],
  ['POST /auth/2fa/disable', { password: 'corvane-demo', code: 123456 }, 422, {}],
  ['PATCH /profile/risk-overrides', '{"__proto__":5}', 422, {}],
  ['PUT /chart/drawings?symbol=BTCUSDT', { drawings: [{ id: 1 }] }, 422, {}],
  ['PATCH /profile/detector-preset', { sd_zone: 'wild' }, 422, {}],
])('%s refuses %o', async (key, body, status, answer) => {
  expect(await call(key, { token: await trader(), body })).toMatchObject({ status, body: answer });
});

test('downloaded candles are those of the chart, and need no sign-in', async () => {
  // The symbol is in lower case on purpose: the file name below must have it in capitals.
  const { body, headers } = await call('GET /markets/candles/download?symbol=btcusdt&tf=60&limit=3');
  expect(headers.get('content-disposition')).toBe('attachment; filename="candles-BTCUSDT-60.csv"');
  const candles: Candle[] = (await call('GET /markets/candles?symbol=BTCUSDT&tf=60&limit=3')).body;
  const rows = candles.map(({ time, open, high, low, close }) => [time, open, high, low, close].join());
  // Skips the header line and compares two of the three candles. The pattern ends with a comma,
  // because a line of the file goes on after the closing price.
  expect(body.split('\n').slice(1, 3)).toEqual(rows.slice(0, 2).map((row) => expect.stringMatching(`^${row},`)));
});

test('detector settings change the zones on a chart, and the open pages of the user are notified', async () => {
  const token = await trader();
  // Replaces just the first `http`, so `https` would become `wss`.
  const socket = new WebSocket(`${origin().replace('http', 'ws')}/api/v1/ws?token=${token}`);
  const events: string[] = [];
  socket.on('message', (data) => events.push(JSON.parse(String(data)).type));
  // Without this wait the changes below could be made before the socket is connected, and their
  // events would be missed.
  await new Promise((resolve) => socket.on('open', resolve));

  /** Number of zones on five pairs, because a single one may have no more to show. */
  const zones = async () => {
    const asked = ['BTCUSDT', 'ETHUSDT', 'SOLUSDT', 'XRPUSDT', 'LTCUSDT'].map((symbol) =>
      call(`GET /zones/chart-overlays?symbol=${symbol}&tf=60`, { token }),
    );
    return (await Promise.all(asked)).flatMap(({ body }) => body.items).length;
  };
  // Counted before the change, since the number depends on the candles and can't be written down
  // as a constant.
  const usual = await zones();
  await call('PATCH /profile/detector-preset', { token, body: { sd_zone: 'permissive' } });
  expect(await zones()).toBeGreaterThan(usual);
  await call('PATCH /profile/detector-visibility', { token, body: { detector_id: 'sd_zone', visible: false } });
  expect(await zones()).toBe(0);
  // Events arrive on the socket independently of the HTTP answers, so the test asks repeatedly.
  // Other events in between do no harm.
  await expect
    .poll(() => events)
    .toEqual(expect.arrayContaining(['detector_preset_changed', 'detector_visibility_changed']));
});

test('an announced zone has a picture, and its details under its own id', async () => {
  const token = await trader();
  const [item] = (await call('GET /channel/feed?limit=1', { token })).body.items;
  const { body, headers } = await call(`GET /channel/feed/${item.id}/image`, { token });
  expect(headers.get('content-type')).toBe('image/png');
  // The signature of the format contains these three letters, so they survive even when the bytes
  // are read as text.
  expect(body).toContain('PNG');
  // The zone of an announcement is addressed by the id of the feed item with `sys_` in front.
  expect((await call(`GET /zones/sys_${item.id}/detail`, { token })).body).toMatchObject({
    zone: { symbol: item.symbol, zone_low: item.zone_low },
    subscription: { active: false },
  });
});

test('a chart shows the zones of the exchange that its user prefers', async () => {
  const token = await trader();
  const overlay = async (symbol: string) =>
    (await call(`GET /zones/chart-overlays?symbol=${symbol}&tf=60&detector=sr_classic`, { token })).body;
  await call('PATCH /profile', { token, body: { preferred_exchange: 'okx' } });
  expect((await overlay('BTCUSDT')).items[0]).toMatchObject({ exchange: 'okx' });
  // A pair that the preferred exchange lacks gives an empty list and a flag, neither an error nor
  // the zones of another exchange.
  expect(await overlay('SEIUSDT')).toEqual({ items: [], pair_unavailable: true, exchange: 'okx' });
});

test('a zone places its order when the price enters it, and a signal that is sent twice is accepted once', async () => {
  const token = await trader();
  const waiting = async (symbol: string): Promise<Zone[]> =>
    (await call(`GET /zones?symbol=${symbol}`, { token })).body.items;
  // Starts above the band, so that the later move to 0.93 is an entry from outside.
  await control({ do: 'setPrice', symbol: 'ADAUSDT', price: 1 });
  const band = { symbol: 'ADAUSDT', zone_low: 0.9, zone_high: 0.95, wick_filter: false };
  await call('POST /zones', { token, body: { ...zone, ...band } });
  // The upper edge 0.95 is the nearer one: (0.95 - 1) / 1 is -5 %. With 0 digits `closeTo` accepts
  // a difference of less than 0.5.
  expect(await waiting('ADAUSDT')).toMatchObject([
    { kind: 'zone', inside: false, distance_pct: expect.closeTo(-5, 0) },
  ]);
  const prefer = (preferred_exchange: string) => call('PATCH /profile', { token, body: { preferred_exchange } });
  // Changed after the zone was created: the order must still go to the exchange that the zone was
  // made with, as the check of `exchange` shows.
  await prefer('okx');
  await control({ do: 'setPrice', symbol: 'ADAUSDT', price: 0.93 });
  expect(await waiting('ADAUSDT')).toEqual([]);
  const orders = (await call('GET /orders?pair=ADAUSDT&limit=1', { token })).body.data;
  expect(orders).toMatchObject([{ type: 'market', direction: 'long', source: 'MANUAL', exchange: 'bybit' }]);
  await prefer('bybit');

  const send = async () => (await call('POST /signal/manual', { token, body: { ...signal, leverage: 5 } })).body;
  // The elements are awaited one after the other, so the second request is sent when the first
  // signal already exists.
  expect([await send(), await send()]).toMatchObject([{ mode: 'pending' }, { idempotent_replay: true }]);
  const signals = async () => (await waiting('BTCUSDT')).filter(({ kind }) => kind === 'signal');
  // Once the signal is deleted, the same body counts as new again.
  await call(`DELETE /zones/id/${(await signals())[0]?.id}`, { token });
  expect(await send()).not.toHaveProperty('idempotent_replay');
  const [sent] = await signals();
  const execute = { token, body: {} };
  // Still above the entry of 1000, so the BUY signal keeps waiting and the request below is what
  // executes it. The price also lies between the stop of 900 and the target of 1200.
  await control({ do: 'setPrice', symbol: 'BTCUSDT', price: 1010 });
  expect(await call(`POST /signal/pending/${sent?.id}/execute`, execute)).toMatchObject({
    body: { result: { symbol: 'BTCUSDT' } },
  });
  // Execution uses the signal up, so a second request no longer finds it.
  expect(await call(`POST /signal/pending/${sent?.id}/execute`, execute)).toMatchObject({ status: 404 });
});

test('a zone that the price enters during a pause waits until the price enters it again', async () => {
  const token = await trader();
  const moveTo = (price: number) => control({ do: 'setPrice', symbol: 'ADAUSDT', price });
  const waiting = async () => (await call('GET /zones?symbol=ADAUSDT', { token })).body.items.length;
  await moveTo(1);
  await call('POST /bot/pause', { token });
  await call('POST /zones', { token, body: { ...zone, symbol: 'ADAUSDT', zone_low: 0.9, zone_high: 0.95 } });
  // The price is now inside the band, but the pause keeps the zone from trading.
  await moveTo(0.93);
  expect(await waiting()).toBe(1);
  await call('POST /bot/resume', { token });
  // From 0.93 to 0.94 the price stays inside the band. That is no entry, so resuming alone must
  // not trigger an order.
  await moveTo(0.94);
  expect(await waiting()).toBe(1);
  // Leaving the band makes the next move into it count.
  await moveTo(1);
  expect(await waiting()).toBe(1);
  await moveTo(0.93);
  expect(await waiting()).toBe(0);
});

test('a zone that stops waiting for a wick counts only prices that come from then on', async () => {
  const token = await trader();
  const moveTo = (price: number) => control({ do: 'setPrice', symbol: 'ADAUSDT', price });
  const waiting = async (): Promise<Zone[]> => (await call('GET /zones?symbol=ADAUSDT', { token })).body.items;
  await moveTo(1);
  await call('POST /zones', {
    token,
    body: { ...zone, symbol: 'ADAUSDT', zone_low: 0.9, zone_high: 0.95, wick_filter: true },
  });
  // One touch and the way back out. The filter is on, so the touch alone does not use the zone up.
  for (const price of [0.93, 1]) {
    await moveTo(price);
    expect(await waiting()).toHaveLength(1);
  }
  const [touched] = await waiting();
  // The touch at 0.93 happened under the filter. Switching it off must not make that touch count
  // afterwards, which is why the zone is expected to wait still.
  await call(`PATCH /zones/id/${touched?.id}`, { token, body: { wick_filter: false } });
  expect(await waiting()).toHaveLength(1);
  await moveTo(0.93);
  expect(await waiting()).toEqual([]);
});

test('a signal trades the quantity of its preview, whatever risk is chosen later and however close its stop is', async () => {
  const token = await trader();
  const moveTo = (price: number) => control({ do: 'setPrice', symbol: 'ADAUSDT', price });
  const planned = { ...signal, symbol: 'ADAUSDT', entry: 1, sl: 0.95, tps: [1.2], leverage: 10 };
  await moveTo(1.05);
  // Taken at a price of 1.05, before the signal is sent and before the risk is raised; this is the
  // quantity that must hold.
  const { qty } = (await call('POST /signal/preview', { token, body: planned })).body.preview;
  await call('POST /signal/manual', { token, body: planned });
  await call('PATCH /profile/risk-overrides', { token, body: { risk_pct_per_trade: '10' } });
  // Jumps past the entry of 1 to just above the stop of 0.95. Sized by the distance from here,
  // 0.005 instead of 0.05, the order would have ten times as many coins.
  await moveTo(0.955);
  const [order] = (await call('GET /orders?pair=ADAUSDT&limit=1', { token })).body.data;
  expect(Number(order.qty)).toBe(qty);
});

// The signal comes first, then the position with its own stop 1.07 and target 0.8, and the newest
// choice wins for each value. Left alone, the signal is older and changes neither. New targets are
// newer than the position, but the stop is not: a risk of 0.1 times 2 below 1.05 gives 0.85.
// Execution by hand is a fresh decision, so both values of the signal apply, 1.15 and 0.9.
test.each([
  ['trades at its price', '1.07', ['0.8']],
  ['whose targets were changed trades at its price', '1.07', ['0.85']],
  ['is executed by hand', '1.15', ['0.9']],
] as const)('once a signal %s, a position that was opened after it has the stop %s', async (way, sl_price, tps) => {
  const token = await trader();
  const moveTo = (price: number) => control({ do: 'setPrice', symbol: 'ADAUSDT', price });
  const planned = { ...signal, symbol: 'ADAUSDT', direction: 'SELL', entry: 1.05, sl: 1.15, tps: [0.9], leverage: 5 };
  await moveTo(1);
  await call('POST /signal/manual', { token, body: planned });
  // Puts time between signal and order, so that it is clear which one is newer.
  await control({ do: 'moveClock', ms: 1000 });
  const order = { ...BTC, pair: 'ADAUSDT', direction: 'short', type: 'market', qty: '100', leverage: 5 };
  await call('POST /trade/place', { token, body: { ...order, sl_price: '1.07', tp_price: '0.8' } });
  await control({ do: 'moveClock', ms: 3000 });
  const [waiting] = (await call('GET /zones?symbol=ADAUSDT', { token })).body.items;
  // The steps are chosen by the words of the title, so a reworded row must be changed here as
  // well.
  if (way.startsWith('whose')) await call(`PATCH /zones/id/${waiting.id}`, { token, body: { rr: '1:2' } });
  if (way === 'is executed by hand') await call(`POST /signal/pending/${waiting.id}/execute`, { token });
  else await moveTo(1.051);
  await control({ do: 'moveClock', ms: 3000 });
  const held = (await call('GET /positions', { token })).body.find(({ pair }: Position) => pair === 'ADAUSDT');
  expect(held).toMatchObject({ sl_price, tps });
  // More than the 100 of the order itself proves that the signal has traded and was added to the
  // position. Without this the first row would pass even if nothing had happened.
  expect(Number(held.qty)).toBeGreaterThan(100);
});

test('a signal with two entries buys as many coins as one in their middle, however close the stop is to the nearer', async () => {
  const token = await trader();
  const moveTo = (price: number) => control({ do: 'setPrice', symbol: 'ADAUSDT', price });
  // The entry of 1 is the middle of the two split entries, 0.97 and 1.03. The nearer one is just
  // 0.005 above the stop, the other 0.065, so sizing each by its own distance would give very
  // unequal and far larger amounts.
  const planned = { ...signal, symbol: 'ADAUSDT', entry: 1, sl: 0.965, tps: [1.2], leverage: 10 };
  await moveTo(1.05);
  const { qty } = (await call('POST /signal/preview', { token, body: planned })).body.preview;
  await call('POST /signal/manual', { token, body: { ...planned, split_entries: [0.97, 1.03] } });
  // One move for each entry, so that two separate orders arise, which are added up below.
  await moveTo(1.03);
  await moveTo(0.97);
  const orders = (await call('GET /orders?pair=ADAUSDT&limit=2', { token })).body.data;
  const bought = orders.reduce((sum: number, order: { qty: string }) => sum + Number(order.qty), 0);
  // The margin of the first order is no longer free for the second.
  expect(bought / qty).toBeCloseTo(1, 1);
});

test.each(['M5', 'H4'])('a zone on timeframe %s has the stop that the order panel has calculated', async (tf) => {
  const token = await trader();
  const entry = { pair: zone.symbol, exchange: 'bybit', direction: 'long', entry_price: '41', atr_multiplier: '1.00' };
  // Only the range is used; the multiplier is required by the request but affects just the
  // suggested stop.
  const { atr } = (await call('POST /trade/compute-sl', { token, body: entry })).body;
  await call('POST /zones', { token, body: { ...zone, tf } });
  const [placed] = (await call(`GET /zones?symbol=${zone.symbol}`, { token })).body.items;
  // The stop lies half a range below the band: with a range of 2 it is 40 - 1 = 39. Both
  // timeframes are held to the same range, so the timeframe of the zone must not influence it.
  expect(Number(placed.sl)).toBeCloseTo(zone.zone_low - atr / 2, 1);
});

test('a zone needs a key for its exchange', async () => {
  const token = await tokenOf('new@corvane.test');
  expect(await call('POST /zones', { token, body: zone })).toMatchObject({ status: 400, body: code('NO_API_KEY') });
});

test('the ready-made trader has positions whatever prices were set before the first request', async () => {
  // Both prices are set before the sign-in, because the positions have to come out right from
  // whatever prices they find.
  await control({ do: 'setPrice', symbol: 'ETHUSDT', price: 50 });
  await control({ do: 'setPrice', symbol: 'SOLUSDT', price: 5000 });
  const token = await trader();
  expect((await call('GET /positions', { token })).body).toContainEqual(expect.objectContaining({ source: 'AUTO' }));
});

test('a signal is read from a text', async () => {
  const parse = async (text: string) =>
    (await call('POST /signal/parse', { token: await trader(), body: { text } })).body;
  // The range is written from high to low, but `entries` is ascending, and `entry` is the middle:
  // (64000 + 65000) / 2 = 64500.
  expect(await parse('BTCUSDT LONG\nEntry 65000 - 64000\nSL 63000\nTP1 66000\nTP2 67000')).toEqual({
    ok: true,
    parsed: {
      symbol: 'BTCUSDT',
      direction: 'BUY',
      entry: 64500,
      entries: [64000, 65000],
      sl: 63000,
      tps: [66000, 67000],
    },
  });
  // The 1 in `TP 1: 2900` numbers the target and is no price, `10x` is no price either, and the
  // last line names another coin without giving a signal.
  const plain = 'One more: ETH SHORT 10x\nEntry 3000\nSL 3100\nTP 1: 2900\nBTC weak';
  const [entries, tps] = [[3000], [2900]];
  expect(await parse(plain)).toMatchObject({ parsed: { symbol: 'ETHUSDT', entries, sl: 3100, tps } });
  // Of two signals in one text the first is taken.
  const two = 'AAVE LONG 175, SL 168, TP 188\nSOL LONG 144, SL 139, TP 152';
  expect(await parse(two)).toMatchObject({ parsed: { symbol: 'AAVEUSDT' } });
  expect(await parse('good morning')).toEqual({ ok: false, parsed: null });
  // Numbers with a comma are not guessed at: entry and targets stay empty, while the stop, written
  // without one, is read. The text still counts as a signal, so `ok` is true.
  const unclear = { symbol: 'BTCUSDT', direction: 'BUY', entry: null, entries: [], sl: 83000, tps: [] };
  expect(await parse('BTC scalp long, entry 85,000, SL 83000, TP 87,000')).toEqual({ ok: true, parsed: unclear });
});

// Each text names a second coin before or after the real one. The same prices are appended to all
// of them, so just the choice of the pair differs.
test.each([
  'LINK did well yesterday. AVAXUSDT LONG',
  'BTCUSDT is weak.\nAVAX LONG',
  'BTC is weak, LONG AVAX',
  'BTC: stable\nPair: AVAX\nDirection: LONG',
  'Pair: AVAX\nDirection: LONG\nBTC: stable',
  'AVAX\nLONG near 17.2 if BTC holds',
  'AVAX scalp LONG, BTC stable',
  'BTC LONG was closed. AVAX LONG',
  'BTC is weak.\nType: LONG\nPair: AVAX/USDT',
])('a remark about another coin is not the pair of a signal: %s', async (text) => {
  const body = { text: `${text}\nEntry 17.2, SL 16, TP 19` };
  const { parsed } = (await call('POST /signal/parse', { token: await trader(), body })).body;
  expect(parsed).toMatchObject({ symbol: 'AVAXUSDT', entries: [17.2], sl: 16, tps: [19] });
});

// One zone behind UTC and one far ahead of it. In Auckland eight in the morning still belongs to
// the previous day in UTC, so a summary that reckoned in UTC days would fail there.
test.each(['America/New_York', 'Pacific/Auckland'])(
  'the daily summary comes in the morning in %s, and covers the day before there',
  async (timeZone) => {
    await call('PATCH /profile/preferences', { token: await trader(), body: { timezone: timeZone } });
    // Depending on the hour, the first summary in the new time zone can be more than a day away.
    await control({ do: 'moveClock', ms: 48 * 3600_000 });
    const { items } = (await call('GET /notifications/inbox?limit=50', { token: await trader() })).body;
    const { created_at, meta } = items.find(({ event_key }: { event_key: string }) => event_key === 'daily_summary');
    // The Swedish locale writes `2026-01-05 08:00:00`, which splits into a day that `Date.parse`
    // understands and a time.
    const [day, time] = new Date(created_at).toLocaleString('sv', { timeZone }).split(' ');
    expect(time).toBe('08:00:00');
    // A day without a time is parsed as UTC, so the difference is exactly 24 hours even when the
    // clocks change in the time zone itself.
    expect(Date.parse(`${day}`) - Date.parse(meta.ringkas.hari)).toBe(24 * 3600_000);
  },
);

test('the inbox counts unread notices, and a test notice is sent through its own channel', async () => {
  const token = await trader();
  const unread = async () => (await call('GET /notifications/unread-count', { token })).body.unread;
  const before = await unread();
  // The filter matters: a notice that was read already would give 0 instead of 1 below.
  const [first] = (await call('GET /notifications/inbox?limit=1&unread=true', { token })).body.items;
  expect((await call(`PATCH /notifications/inbox/${first.id}/read`, { token })).body).toEqual({ updated: 1 });
  expect((await call(`PATCH /notifications/inbox/${first.id}/read`, { token })).body).toEqual({ updated: 0 });
  // One less than at the start, because the first notice has been read singly.
  expect((await call('PATCH /notifications/inbox/read-all', { token })).body).toEqual({ updated: before - 1 });

  const sendTest = (channel: string) => call('POST /notifications/test', { token, body: { channel } });
  await sendTest('inApp');
  // Everything was read just before, so the one unread notice is the test notice.
  expect(await unread()).toBe(1);
  // The channel is still switched off for this user, which is a conflict and not a malformed
  // request.
  expect(await sendTest('email')).toMatchObject({ status: 409 });
  const { body } = await call('GET /notifications/preferences', { token });
  // The whole object is sent back with one switch changed, so that the other preferences keep
  // their values.
  const channels = { ...body.channels, email: { ...body.channels.email, on: true } };
  await call('PUT /notifications/preferences', { token, body: { ...body, channels } });
  await sendTest('email');
  expect(printed).toContainEqual(expect.stringContaining('E-mail to trader@corvane.test: Notifikasi percobaan'));

  const telegram = async () => (await call('GET /notifications/preferences', { token })).body.channels.telegram;
  expect(await telegram()).toMatchObject({ verified: true, addr: '@corvane_trader' });
  await call('POST /auth/telegram/unlink', { token });
  expect(await telegram()).toMatchObject({ verified: false, addr: '' });
});
