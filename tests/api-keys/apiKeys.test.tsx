/*
 * Runs the API keys screen against a steerable service and follows a key through its life:
 * refused, stored, replaced, made the only one, and revoked. Most steps go through the dialog,
 * whose text is read by dialog(), while card() reads the entry of a stored key by its label.
 * Answers set with control apply to the requests that follow, so they come before the press or
 * render that triggers them. The screen and the tests share queryClient, which some tests refetch
 * or empty to put the screen into a certain state.
 */
import { expect, test } from 'vitest';
import ApiKeysScreen from '#api-keys/ApiKeysScreen';
import { safeGetItem } from '#base/safeStorage';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { profileQuery } from '#core/data/profile';
import { queryClient } from '#core/query/queryClient';
import { reauthDialogStore } from '#core/stores/reauthDialogStore';
import type { KeyPermissions } from '#records/exchangeKeys';
import { samplePosition } from '#records/samplePosition';
import { screenTest } from '#tests/screenTest';

const { show, press, restHand, type, see, value, text, told, call, control } = screenTest();

/**
 * The spaces at both ends matter: they show whether the secret is kept exactly as typed and
 * whether it is masked as a whole.
 */
const SECRET = ' top secret ';
/**
 * Gives an empty string while no dialog is open, so a waiting expectation fails and is tried again
 * instead of throwing.
 */
const dialog = () => document.querySelector('[role=dialog]:not([data-closed])')?.textContent ?? '';
const card = (name: string) => document.querySelector(`[aria-label="${name}"]`)?.textContent ?? '';

/**
 * Needs an open dialog with the exchange, mode and slot already chosen, because it saves at once.
 */
async function typeKey(key: string): Promise<void> {
  await type('API Key', key);
  await type('API Secret', SECRET);
  await press('Save encrypted');
}

test('the dialog explains a refused key and a wrong mode, and stores a valid key in the chosen slot', async () => {
  await show(<ApiKeysScreen />);
  await see(() => expect(text()).toContain('3 connected'));
  // A button is named by its whole text, and the texts of its parts run together without spaces.
  await press('+ No API key yet Manual and bots (all trades)Connect Bitget');
  await press('Bybit');
  await press('🤖 Sub-account APIFor grid · dca');
  await typeKey('bad-key-1');
  await see(() => expect(dialog()).toContain('Validation failed. Bybit'));
  expect(told(), 'the dialog has said it').toEqual([]);

  await typeKey('demo-key-1');
  await see(() => expect(dialog()).toContain('Key is valid in mode demo, not live.'));
  // Switching the mode must not rewrite the message, which still describes the attempt made in
  // live mode.
  await press('DEMO');
  expect(dialog(), 'the mode that was tried').toContain('not live.');
  await press('LIVE');
  await typeKey('good-key-1');
  await see(() => expect(text()).toContain('4 connected'));
  const { items } = await call('GET /profile/api-credentials');
  // The tail is the last four characters of the key, so good-key-1 gives ey-1.
  expect(items.at(-1)).toMatchObject({ exchange: 'bybit', mode: 'live', slot_type: 'bot', api_key_tail: 'ey-1' });
  await see(() => expect(card('Bybit, Sub-account API')).toContain('ey-1For grid and DCA bots'));
  await restHand();
  expect(text(), 'other exchanges still begin with one key').not.toContain('No main API yet');
  // The markup is searched and not just the text, so a secret in an attribute would be found too.
  expect(document.body.innerHTML).not.toContain(SECRET.trim());
});

test('the dialog names the key that will be replaced, and a demo key is marked as such', async () => {
  await show(<ApiKeysScreen />);
  await press('Connect new API key');
  // This slot is taken already, and the warning gives the tail of the stored key so that the user
  // can recognise what would be lost.
  await see(() => expect(dialog()).toContain('There is a LIVE key here already, ending in x7Kq.'));
  expect(text()).toContain('BybitLive');
  await press('DEMO');
  await typeKey('demo-key-77');
  await see(() => expect(card('Bybit, API key')).toContain('DEMO'));
  // The demo key took the place of the live one, so the live label has to be gone.
  expect(text()).not.toContain('BybitLive');
});

test('an error never repeats the secret, and the typed key survives a fresh sign-in', async () => {
  await show(<ApiKeysScreen />);
  await press('Connect new API key');
  const refuse = (status: number, detail: unknown) =>
    control({ do: 'answer', method: 'POST', path: '/profile/api-credentials', status, body: { detail } });
  // The answer holds the secret twice, in msg and in input. The dialog must show the message with
  // the secret masked, spaces included, which leaves •••is no secret.
  await refuse(422, [{ loc: ['body', 'api_secret'], msg: `${SECRET}is no secret`, input: SECRET }]);
  await typeKey('good-key-1');
  await see(() => expect(dialog()).toContain('Failed to send to server •••is no secret'));
  expect(told()).toEqual([]);

  await restHand();
  await refuse(403, { error: { code: 'REAUTH_REQUIRED', message: 'Sign in again' } });
  await press('Save encrypted');
  // This code asks for a fresh sign-in instead of showing an error, which the test reads from the
  // store.
  await see(() => expect(reauthDialogStore.getState().open).toBe(true));
  expect(value('API Secret')).toBe(SECRET);
  await restHand();
  // Nothing is typed again: the refusal was used up by the save before, and this one sends the
  // values that stayed in the form.
  await press('Save encrypted');
  await see(() => expect(told()).toEqual([expect.stringContaining('Bybit live')]));
});

test('after a lost answer the dialog does not say that the key was refused', async () => {
  // The previous test has just saved the same key, so this press would count as its double click.
  await restHand();
  await show(<ApiKeysScreen />);
  await press('Connect new API key');
  // The connection is cut after the request has arrived, so the key may be stored although the
  // screen gets no answer.
  await control({ do: 'answer', method: 'POST', path: '/profile/api-credentials', cut: 'after' });
  await typeKey('good-key-1');
  await see(() => expect(dialog()).toContain('It MAY still have worked.'));
  expect(dialog()).not.toContain('Failed');
});

test('revoking a key names what depends on it, and works on exchanges that take no new keys', async () => {
  // Of these three, just the first belongs to the Binance key for bots: the second was traded by
  // hand and the third is on Bybit. The same list serves as the orders, so both counts below must
  // be 1.
  const traded = [
    { ...samplePosition, exchange: 'binance', source: 'AUTO' },
    { ...samplePosition, exchange: 'binance', source: 'MANUAL' },
    { ...samplePosition, exchange: 'bybit', source: 'AUTO' },
  ];
  await control({ do: 'answer', method: 'GET', path: '/positions', status: 200, body: traded });
  await control({ do: 'answer', method: 'GET', path: '/orders', status: 200, body: { data: traded } });
  // With an empty list no exchange takes new keys, yet stored keys must still be shown and be
  // revocable.
  await control({ do: 'answer', method: 'GET', path: '/exchanges/list', status: 200, body: { exchanges: [] } });
  await show(<ApiKeysScreen />);
  await press('Revoke Binance live Sub-account API');
  await see(() => expect(text()).toContain('Revoke BINANCE live bot slot credential?'));
  expect(text(), 'not what the main key trades').toContain('1 open position depends on it.');
  expect(text()).toContain('1 waiting order stays. If it is at the exchange, it can still be filled.');
  await press('Revoke');
  await see(() => expect(told()).toEqual(['The BINANCE live API key was deleted.']));
  await press('+ No sub-account API yet For grid and DCA botsConnect Binance');
  await see(() => expect(dialog()).toContain('This key must come from a separate'));
});

test('while lists fail to load, a key can be connected and revoked, and the dialogs say what is not known', async () => {
  // The failures are set for many requests, so that repeated reads do not end them halfway through
  // the test.
  await control({ do: 'answer', method: 'GET', path: '/positions', status: 503, times: 9 });
  await control({ do: 'answer', method: 'GET', path: '/orders', status: 503, times: 9 });
  await control({ do: 'answer', method: 'GET', path: '/grid', status: 503, times: 9 });
  await show(<ApiKeysScreen />);
  await press('Revoke Binance live Sub-account API');
  await see(() => expect(text()).toContain('Open positions could not be looked up.'));
  expect(text()).toContain('Waiting orders could not be looked up.');
  expect(text()).toContain('The bots that use it could not be looked up.');
  await press('Revoke');
  await see(() => expect(told()).toEqual(['The BINANCE live API key was deleted.']));

  await control({ do: 'answer', method: 'GET', path: '/profile/api-credentials', status: 503, times: 9 });
  // Drops the list that the screen has already loaded. Otherwise the dialog could still tell from
  // it whether the slot is taken.
  queryClient.removeQueries(credentialsQuery());
  await press('Connect new API key');
  await see(() => expect(dialog()).toContain('It is not known yet whether there is a key here already.'));
  await press('🤖 Sub-account APIFor grid · dca');
  await typeKey('good-key-1');
  // The first of the two notices is the one about the deleted key.
  await see(() => expect(told()).toHaveLength(2));
  await see(async () => {
    // The list of credentials is set to fail here, so the equity summary has to show that the bot
    // slot of Bybit is now in use.
    const { per_exchange_slot } = await call('GET /profile/equity-summary');
    expect(per_exchange_slot.bybit, 'the new key is used').toHaveProperty('bot');
  });
});

test('a change to one key tells how many bots keep their old account', async () => {
  await show(<ApiKeysScreen />);
  await see(() => expect(text()).toContain('3 connected'));
  // A bot with a slot of its own keeps its account, and one with null follows the change. That
  // makes 1 and 2 in the texts below.
  const affected_bots = [{ creds_slot: 'single_or_manual' }, { creds_slot: null }, { creds_slot: null }];
  const path = '/profile/api-credentials/binance/account-mode';
  await control({ do: 'answer', method: 'PATCH', path, status: 200, body: { affected_bots } });
  await press('One key');
  await see(() => expect(text()).toContain('1 bot keeps trading on its old account.'));
  expect(text()).toContain('2 bots use the new account.');
});

test('an exchange’s only key is shown as the one for everything, also after it was replaced, and can be revoked', async () => {
  await show(<ApiKeysScreen />);
  // The previous test pressed the same button, so without a rest this press could count as a
  // double click.
  await restHand();
  await press('One key');
  await see(() => expect(card('Binance, API key')).toContain('p2Vd'));
  await restHand();
  await press('Replace Binance live API key');
  await typeKey('good-key-2');
  await restHand();
  // The order of the two matters. Revoking the replaced key, ey-2, brings the hidden m9Tz forward
  // as the key for everything, and revoking that one leaves Binance with none.
  for (const [tail, consequence] of [
    ['ey-2', 'Your other key here then trades everything.'],
    ['m9Tz', 'The balance and journal of its account are hidden'],
  ]) {
    await see(() => expect(card('Binance, API key')).toContain(`${tail}Manual and bots (all trades)`));
    await press('Revoke Binance live API key');
    await see(() => expect(dialog()).toContain(consequence));
    await press('Revoke');
    await restHand();
  }
  // Replacing a key adds none, so two revocations take the three keys down to one.
  await see(() => expect(text()).toContain('1 connected'));
});

test('a new key for bots splits the keys again, although an older one is hidden in its place', async () => {
  await show(<ApiKeysScreen />);
  await restHand();
  await press('One key');
  // With one key for everything, the older bot key disappears from the screen but is still stored.
  await see(() => expect(text()).not.toContain('m9Tz'));
  await restHand();
  await press('Connect new API key');
  await press('Binance');
  await press('🤖 Sub-account APIFor grid · dca');
  await typeKey('good-key-3');
  await see(() => expect(card('Binance, Sub-account API')).toContain('ey-3'));
});

/**
 * Eight days is the shortest time left that is still shown with a tick; the first rows of the
 * table below step down from it.
 */
const GOOD: KeyPermissions = {
  read: true,
  trade: true,
  withdraw: false,
  withdraw_unknown: false,
  expiry_permanent: false,
  expiry_unknown: false,
  expires_in_days: 8,
  expires_at: '2026-08-01T00:00:00Z',
};

// Each row lays its change over GOOD. With no number of days the label falls back to the date part
// of expires_at, and without that to not known. An expiry_unknown that is undefined also counts as
// not known, and withdraw_unknown wins over withdraw, so no alarm is raised on a value that is not
// certain.
test.each<[Partial<KeyPermissions>, readonly string[]]>([
  [{}, ['✓ Read + Trade', '— Withdraw', '✓ 8 days left']],
  [{ expires_in_days: 7 }, ['🚨 7 days left']],
  [{ expires_in_days: 0 }, ['🚨 0 days left']],
  [{ expires_in_days: -2 }, ['🚨 Expired']],
  [{ expires_in_days: null }, ['✓ Until 2026-08-01']],
  [{ expires_in_days: null, expires_at: null }, ['? Expiry not known']],
  [{ expiry_unknown: undefined }, ['? Expiry not known']],
  [{ expiry_permanent: true }, ['∞ No expiry']],
  [{ withdraw: true }, ['Withdraw is on!', '🚨 Withdraw is on: switch it off']],
  [{ withdraw: true, withdraw_unknown: true }, ['✓ Read + Tradewithdraw not known', '? Withdraw not known']],
  [{ trade: false }, ['Read only', '— Trade']],
  [{ read: false }, ['No permission', '— Read']],
])('the permissions %j are shown as %j', async (change, said) => {
  const path = '/api-keys/permissions/bybit/live';
  await control({ do: 'answer', method: 'GET', path, status: 200, body: { ...GOOD, ...change }, times: 9 });
  await show(<ApiKeysScreen />);
  for (const words of said) await see(() => expect(card('Bybit, API key')).toContain(words));
});

test('a banner names keys that will expire until it is dismissed, and the guide lists the IP addresses', async () => {
  for (const exchange of ['bybit', 'binance'])
    await control({
      do: 'answer',
      method: 'GET',
      path: `/api-keys/permissions/${exchange}/live`,
      status: 200,
      body: GOOD,
    });
  // The list has blank entries and stray spaces on purpose; just the two real addresses may reach
  // the guide.
  await control({
    do: 'answer',
    method: 'GET',
    path: '/system/info',
    status: 200,
    body: { whitelist_ip: ',10.0.0.1, , 10.0.0.2' },
  });
  await show(<ApiKeysScreen />);
  // The exchanges are named in alphabetical order, although their answers were set up the other
  // way round.
  await see(() => expect(text()).toContain('BINANCE, BYBIT. API keys without an IP whitelist will expire'));
  await press('IP whitelist guide');
  // The two addresses touch because textContent puts nothing between elements.
  await see(() => expect(dialog()).toContain('10.0.0.110.0.0.2'));
  await press('Got it');
  await press('Not now');
  await see(() => expect(text()).not.toContain('will expire'));
  // The key holds the sorted exchanges and the current day in UTC, so a dismissal does not cover
  // another set of exchanges or the next day.
  expect(safeGetItem(`ipwl-banner:binance,bybit:${new Date().toISOString().slice(0, 10)}`)).toBe('1');
});

test('administrators see the state of the connections to exchanges', async () => {
  // The zero is deliberate: a latency of 0 must be shown as 0ms and not be taken for a missing
  // value.
  const item = { source: 'USER_KEYS', latency_ms: 0, users_ready: 2, total_users: null, reliability_7d: 99.5 };
  const body = {
    last_run: null,
    stale: true,
    items: [
      { ...item, exchange: 'bybit', status: 'ok', error_class: null, error_msg: null },
      { ...item, exchange: 'okx', status: 'down', error_class: '', error_msg: 'x'.repeat(100) },
      { ...item, exchange: 'htx', status: 'creds_not_set' },
      { ...item, exchange: 'mexc', status: 'ok', source: 'PUBLIC' },
    ],
  };
  const profile = { ...(await call('GET /profile')), role: 'admin' };
  await control({ do: 'answer', method: 'GET', path: '/profile', status: 200, body: profile, times: 9 });
  // Brings the administrator role into the shared cache before the screen is rendered.
  await queryClient.refetchQueries(profileQuery());
  await control({ do: 'answer', method: 'GET', path: '/admin/exchange-health', status: 200, body });
  await show(<ApiKeysScreen />);
  await see(() => expect(card('Exchange Health (admin)')).toContain('Never probed · STALE'));
  const lane = card('Exchange Health (admin)');
  expect(lane).toContain('BYBIT 🟢 OKLatency 0ms · 99.5% (7d)');
  // The error message has 100 letters and is cut to 60. Since no x may come before them, the
  // pattern matches exactly 60.
  expect(lane).toMatch(/OKX 🔴 Down[^x]*x{60}Degraded/);
  // An exchange without credentials and one probed through a public source are both left out.
  expect(lane).not.toMatch(/HTX|MEXC/);
});
