/*
 * Checks over HTTP how webhook tokens are made and revoked, and what the messages sent with them
 * do. The `webhook` helper creates a token for a user and returns a sender that posts to the
 * address from the creation reply, with the secret inside the JSON body. The effects of a message
 * are then read back through `GET /zones`, so the tests follow it from the request to the waiting
 * signal or zone.
 */
import { expect, test } from 'vitest';
import type { Zone } from '#records/zones';
import { testService } from '#service/testService';

const { call, origin, tokenOf } = testService();

/**
 * Creates a webhook token. Returns what its list shows, and functions that send messages and read the waiting zones and
 * signals.
 */
async function webhook(user = 'trader') {
  const token = await tokenOf(`${user}@corvane.test`);
  const { body: made } = await call('POST /webhook/tokens', { token, body: { label: 'Charts' } });
  const pending = async (): Promise<readonly Zone[]> => (await call('GET /zones', { token })).body.items;
  const send = async (message: object, secret = made.token) => {
    // Such programs send JSON as plain text.
    const request = { method: 'POST', body: JSON.stringify({ secret, ...message }) };
    const response = await fetch(made.webhook_url, request);
    return { status: response.status, body: await response.json() };
  };
  // Read before any message is sent, so `last_used_at` is still null in this copy.
  const { body: tokens } = await call('GET /webhook/tokens', { token });
  return { token, made, tokens, send, pending };
}

const signal = { action: 'buy', symbol: 'LTCUSDT', entry: 20, sl: 18, tp: [24, 26], id: 'LTCUSDT-1' };

test('a webhook token is shown once, and works until it is revoked', async () => {
  const { token, made, tokens, send } = await webhook();
  expect(made.webhook_url).toContain(origin());
  expect(tokens).toMatchObject([{ label: 'Charts', token_prefix: made.token.slice(0, 8), last_used_at: null }]);
  expect(JSON.stringify(tokens)).not.toContain(made.token);

  expect((await send(signal, 'cvw_guessed')).status).toBe(401);
  expect((await send(signal)).status).toBe(200);
  const { body: used } = await call('GET /webhook/tokens', { token });
  expect(used).toMatchObject([{ last_used_at: expect.any(String) }]);
  await call(`DELETE /webhook/tokens/${tokens[0].id}`, { token });
  // The new id keeps this message from being a repeat of the first, so the 401 can only come from
  // the revoked token.
  expect((await send({ ...signal, id: 'LTCUSDT-2' })).status).toBe(401);
});

test('a message creates its signal or zone once, even if it is sent twice', async () => {
  const { send, pending } = await webhook();
  const zone = { action: 'sell', mode: 'zone', symbol: 'LTCUSDT', zone_low: 900, zone_high: 920, tf: '60', id: '1' };
  for (const message of [signal, signal, zone]) expect((await send(message)).status).toBe(200);
  const made = (await pending()).filter(({ symbol }) => symbol === 'LTCUSDT');
  // Three messages were accepted but two entries are expected, because the repeated signal adds
  // nothing. `toMatchObject` also compares the length of an array, so a duplicate would fail here.
  expect(made).toMatchObject([
    { kind: 'zone', direction: 'SELL', zone_low: '900', zone_high: '920', tf: '60' },
    { kind: 'signal', direction: 'BUY', entry: '20', sl: '18', tps: ['24', '26'] },
  ]);
});

test('a signal has the default leverage, but no higher one than the user allows', async () => {
  const { token, send, pending } = await webhook();
  // The default of 10 is above the allowed 5, so the signal must get 5.
  const body = { default_leverage: 10, safety_max_leverage: 5 };
  await call('PATCH /profile/risk-overrides', { token, body });
  await send(signal);
  expect((await pending())[0]).toMatchObject({ symbol: 'LTCUSDT', leverage: 5 });
});

// A stop of 21 is a readable number but lies above the entry of 20 of a buy, hence 400 and not
// 422.
test.each([
  { message: { ...signal, action: 'hold' }, status: 422 },
  { message: { ...signal, entry: 'now' }, status: 422 },
  { message: { ...signal, sl: 21 }, status: 400 },
  { message: { action: 'dca_buy', bot_id: 'none', id: '1' }, status: 404 },
])('an invalid message is refused: $message', async ({ message, status }) => {
  const { send, pending } = await webhook();
  const before = await pending();
  expect((await send(message)).status).toBe(status);
  expect((await pending()).length).toBe(before.length);
});
