import { createHash } from 'node:crypto';
import { Secret, TOTP } from 'otpauth';
import { expect, test } from 'vitest';
import { WebSocket } from 'ws';
import { testService } from '#service/testService';

const { origin, printed, call, control, login, tokenOf } = testService();

const PASSWORD = 'a long password';
/**
 * The usual shape of a refusal. Some registration errors look different and are written out in
 * their tests.
 */
const refusal = (code: string) => ({ detail: { error: { code } } });

/** Token in the link of the last e-mail to an address. */
const mailedTo = (email: string): string =>
  printed.findLast((line) => line.includes(`E-mail to ${email}`))?.match(/\?token=(\S+)/)?.[1] ?? '';

/** Signs in like a browser, with a session cookie. */
async function signInOnBrowser(email: string) {
  const token = await tokenOf(email);
  const { headers } = await call('POST /auth/cookie/set', { token });
  // Keeps the part before the first semicolon, the name and value. The rest are attributes for the
  // browser, which it doesn't send back.
  return { token, cookie: headers.get('set-cookie')?.split(';')[0] ?? '' };
}

async function openSocket(token: string) {
  const socket = new WebSocket(`${origin().replace('http', 'ws')}/api/v1/ws?token=${token}`);
  // Resolves with the close code, the first argument of the event. All listeners are added before
  // the wait for `open`, so an early message or close isn't missed.
  const closed = new Promise((resolve) => socket.on('close', resolve));
  const heard: string[] = [];
  socket.on('message', (data) => heard.push(String(data)));
  await new Promise((resolve) => socket.on('open', resolve));
  return { closed, heard };
}

test('a new user can register, and confirm the address once with the link in the e-mail', async () => {
  const body = { email: 'Ann@corvane.test', password: PASSWORD };
  // Only the password differs from the next request. That one succeeds, so the refused attempt has
  // not taken the address.
  expect(await call('POST /auth/register', { body: { ...body, password: 'short' } })).toMatchObject({
    status: 400,
    body: { code: 'REGISTER_INVALID_PASSWORD', reason: expect.any(String) },
  });
  expect(await call('POST /auth/register', { body })).toMatchObject({ status: 200 });
  expect(await call('POST /auth/register', { body })).toMatchObject({
    status: 400,
    body: { detail: 'REGISTER_USER_ALREADY_EXISTS' },
  });

  // Registered as `Ann@` and signed in as `ann@`: the spelling with a capital letter is the same
  // account, and the profile shows the lowercase form.
  const token = (await login('ann@corvane.test', PASSWORD)).body.access_token;
  const profile = async () => (await call('GET /profile', { token })).body;
  expect(await profile()).toMatchObject({
    email: 'ann@corvane.test',
    email_verified: false,
    onboarding_finished: false,
  });

  // The token is read once, so both requests below send the same one, and the second fails because
  // it has been used.
  const link = { body: { token: mailedTo('ann@corvane.test') } };
  expect(await call('POST /auth/verify-email', link)).toMatchObject({ status: 200 });
  expect(await call('POST /auth/verify-email', link)).toMatchObject({ status: 400 });
  expect(await profile()).toMatchObject({ email_verified: true });
});

test('a user can name one referral code, at the registration or later, and never their own', async () => {
  const body = { email: 'ann@corvane.test', password: PASSWORD, referral_code: 'TRADER' };
  await call('POST /auth/register', { body });
  // Signs in anew for each claim. Without a password, `login` uses the one that the prepared users
  // have.
  const claim = async (email: string, code: string, password?: string) => {
    const { access_token: token } = (await login(email, password)).body;
    return (await call('POST /referral/claim', { token, body: { code } })).status;
  };
  // Repeating the code named at registration is accepted; a different one afterwards is a
  // conflict.
  expect(await claim('ann@corvane.test', 'TRADER', PASSWORD)).toBe(200);
  expect(await claim('ann@corvane.test', 'ADMIN', PASSWORD)).toBe(409);
  // One's own code is answered like an unknown one. The failed attempt doesn't count, so the next
  // claim still succeeds.
  expect(await claim('new@corvane.test', 'NEW')).toBe(404);
  expect(await claim('new@corvane.test', 'ADMIN')).toBe(200);
});

test('a forgotten password can be replaced with the link in the e-mail, which ends all sessions', async () => {
  const email = 'trader@corvane.test';
  const old = await signInOnBrowser(email);
  await call('POST /auth/password/reset/request', { body: { email } });
  // The e-mail is looked up at each call. After the second request for a reset, the same function
  // therefore uses the newer link.
  const confirm = (new_password: string) =>
    call('POST /auth/password/reset/confirm', { body: { token: mailedTo(email), new_password } });
  // A password that is refused must not use up the link, or the next line would fail.
  expect(await confirm('short')).toMatchObject({ status: 400 });
  expect(await confirm(PASSWORD)).toMatchObject({ status: 200 });
  expect(await confirm(PASSWORD)).toMatchObject({ status: 400, body: refusal('RESET_TOKEN_ALREADY_USED') });

  // Here the access token of the old session is refused, and in the next line its cookie, so
  // neither can bring the session back.
  expect(await call('GET /profile', old)).toMatchObject({ status: 401 });
  expect(await call('POST /auth/cookie/refresh', { cookie: old.cookie })).toMatchObject({ status: 401 });
  // Without a password argument this tries the old one, which must no longer work.
  expect(await login(email)).toMatchObject({ status: 401 });
  expect(await login(email, PASSWORD)).toMatchObject({ status: 200 });

  await call('POST /auth/password/reset/request', { body: { email } });
  // One minute more than the hour that a reset link lasts.
  await control({ do: 'moveClock', ms: 61 * 60_000 });
  expect(await confirm(PASSWORD)).toMatchObject({ body: refusal('RESET_TOKEN_EXPIRED') });
});

test('a second factor is set up with a code, and each of its recovery codes works once', async () => {
  const email = 'trader@corvane.test';
  const token = await tokenOf(email);
  const setup = (await call('POST /auth/2fa/enable', { token })).body;
  // Calculates the code from the secret, as an authenticator application does. It is a function
  // because the code changes with time.
  const code = () => new TOTP({ secret: Secret.fromBase32(setup.secret) }).generate();
  const verify = async (typed: string) => (await call('POST /auth/2fa/verify', { token, body: { code: typed } })).body;
  // A wrong code leaves the second factor off, so the sign-in in the next line still works with
  // the password alone.
  expect(await verify('000000')).toEqual({ enabled: false });
  expect(await login(email)).toMatchObject({ status: 200 });
  expect(await verify(code())).toEqual({ enabled: true });

  // The first code is for signing in, and the second is kept for switching the factor off.
  const [first, second] = setup.recovery_codes;
  expect(await login(email)).toMatchObject({ body: refusal('TOTP_REQUIRED') });
  // A recovery code is sent in the same field as a code from the application.
  expect(await login(email, 'corvane-demo', { totp_code: first })).toMatchObject({ status: 200 });
  expect(await login(email, 'corvane-demo', { totp_code: first })).toMatchObject({ body: refusal('INVALID_TOTP') });

  const disable = (password: string) => call('POST /auth/2fa/disable', { token, body: { password, code: second } });
  // The wrong password must not use up the recovery code, since the next line sends the same one
  // and has to succeed.
  expect(await disable('wrong')).toMatchObject({ status: 400 });
  expect(await disable('corvane-demo')).toMatchObject({ status: 204 });
  expect(await login(email)).toMatchObject({ status: 200 });
});

test('the tabs of a browser share one session, which can be ended from another browser', async () => {
  const here = await signInOnBrowser('trader@corvane.test');
  // A token from the cookie belongs to the session of the cookie, as a second tab would. `other`
  // signs in separately, which makes two sessions, not three.
  const tab = (await call('POST /auth/cookie/refresh', { cookie: here.cookie })).body.access_token;
  const other = await tokenOf('trader@corvane.test');
  const socket = await openSocket(tab);
  const sessions = async () => (await call('GET /auth/sessions', { token: other })).body.items;
  // One matcher for the other browser's session and one for the session that asks.
  const [theirs, own] = [false, true].map((is_current) => expect.objectContaining({ is_current }));
  expect(await sessions()).toHaveLength(2);
  // `arrayContaining` ignores the order. Together with the length above, it demands exactly one
  // session of each kind.
  expect(await sessions()).toEqual(expect.arrayContaining([theirs, own]));

  const { id } = (await sessions()).find((each: { is_current: boolean }) => !each.is_current);
  const stranger = await tokenOf('new@corvane.test');
  // Another user's session is answered like one that doesn't exist, and it stays open, because its
  // owner can still end it in the next line.
  expect(await call(`DELETE /auth/sessions/${id}`, { token: stranger })).toMatchObject({ status: 404 });
  expect(await call(`DELETE /auth/sessions/${id}`, { token: other })).toMatchObject({ status: 200 });
  // The socket was opened with the tab's token, so it closes together with the session. Codes from
  // 4000 to 4999 are free for applications to define.
  expect(await socket.closed).toBe(4003);
  expect(await call('GET /profile', { token: tab })).toMatchObject({ status: 401 });
  expect(await call('POST /auth/cookie/refresh', here)).toMatchObject({ status: 401 });
  // Only the caller's own session is left by now, so the count is 1 and the caller's token stops
  // working too.
  expect(await call('DELETE /auth/sessions', { token: other })).toMatchObject({ body: { revoked: 1 } });
  expect(await call('GET /profile', { token: other })).toMatchObject({ status: 401 });
});

test('a tab stays signed out, even if it was opened before a restart of the service', async () => {
  const { token, cookie } = await signInOnBrowser('trader@corvane.test');
  const tab = (await call('POST /auth/cookie/refresh', { cookie })).body.access_token;
  await control({ do: 'reset' });
  // The older token still works after the reset. So the refusal below must come from signing out
  // and not from the restart.
  expect(await call('GET /profile', { token })).toMatchObject({ status: 200 });
  await call('POST /auth/jwt/logout', { token: tab });
  expect(await call('GET /profile', { token: tab })).toMatchObject({ status: 401 });
  // Signing out ended one tab. The other token of the same session stays valid.
  expect(await call('GET /profile', { token })).toMatchObject({ status: 200 });
});

test('changes that could cost money need a new sign-in when the last one was long ago', async () => {
  const { cookie } = await signInOnBrowser('trader@corvane.test');
  await control({ do: 'moveClock', ms: 13 * 60 * 60_000 });
  // The cookie still gives a fresh token after 13 hours, but a refresh doesn't count as a new
  // sign-in, so the change is refused.
  const token = (await call('POST /auth/cookie/refresh', { cookie })).body.access_token;
  const change = () => call('PATCH /profile/risk-overrides', { token, body: { safety_require_sl: true } });
  expect(await change()).toMatchObject({ status: 403, body: refusal('REAUTH_REQUIRED') });
  const body = new URLSearchParams({ username: 'trader@corvane.test', password: 'corvane-demo' });
  // Signs in with the cookie, which renews the existing session. `change` still sends the token
  // from before and is now accepted, so the time of the last sign-in is kept with the session and
  // not in the token.
  await call('POST /auth/jwt/login', { cookie, body });
  expect(await change()).toMatchObject({ status: 200, body: { safety_require_sl: true, default_leverage: 10 } });
});

// In the test service, the text of the key decides the verdict. The second and third rows use the
// same key and show that the chosen mode has to match it.
test.each([
  [{ api_key: 'any other key' }, { verdict: 'ok', detected_mode: 'live' }],
  [{ api_key: 'demo-key' }, { verdict: 'env_mismatch', detected_mode: 'demo' }],
  [{ api_key: 'demo-key', mode: 'demo' }, { verdict: 'ok' }],
  [{ api_key: 'bad-key-1' }, { verdict: 'invalid' }],
  [{ api_key: 'testnet-key', exchange: 'okx', passphrase: 'words' }, { verdict: 'invalid' }],
])('an exchange key %j gets the verdict %j', async (typed, verdict) => {
  const token = await tokenOf('new@corvane.test');
  // `typed` comes last so that a row can replace any of these defaults.
  const body = { exchange: 'bybit', mode: 'live', api_secret: 'top secret', passphrase: null, ...typed };
  const answer = await call('POST /profile/api-credentials', { token, body });
  expect(answer).toMatchObject({ status: 200, body: verdict });
  const keys = (await call('GET /profile/api-credentials', { token })).body;
  // Only a key with the verdict `ok` is stored, although the request itself answers 200 in each
  // case.
  expect(keys.items).toHaveLength(verdict.verdict === 'ok' ? 1 : 0);
  // Searches the whole answer, so the secret may not appear in any field.
  expect(JSON.stringify(keys)).not.toContain('secret');
  // The first key that is stored also sets the preferred exchange. A refused key leaves it at
  // null.
  expect((await call('GET /profile', { token })).body.preferred_exchange).toBe(
    verdict.verdict === 'ok' ? 'bybit' : null,
  );
});

test('the inbox reports a new device and a stored key, and the key is shown as rejected once it has expired', async () => {
  const { token, cookie } = await signInOnBrowser('new@corvane.test');
  const body = { exchange: 'bybit', mode: 'live', api_key: 'withdraw-key', api_secret: 'top secret', passphrase: null };
  await call('POST /profile/api-credentials', { token, body });
  // Newest first: the key was stored after the sign-in. The list must have exactly these two
  // entries.
  expect((await call('GET /notifications/inbox?limit=5', { token })).body.items).toMatchObject([
    { event_key: 'apikey' },
    { event_key: 'login' },
  ]);
  const permissions = 'GET /api-keys/permissions/bybit/live';
  expect((await call(permissions, { token })).body).toMatchObject({ withdraw: true, expires_in_days: 90 });
  // Four moves of 25 days make 100, which is past the 90 days reported for the key.
  for (let days = 0; days < 100; days += 25) await control({ do: 'moveClock', ms: 25 * 24 * 60 * 60_000 });
  // The session has ended in that time as well, so the checks below need a new sign-in.
  expect(await call('POST /auth/cookie/refresh', { cookie })).toMatchObject({ status: 401 });
  const later = { token: await tokenOf('new@corvane.test') };
  expect((await call('GET /profile/api-credentials', later)).body.items).toMatchObject([
    { last_known_status: 'invalid' },
  ]);
  // A rejected key counts as not done, even though it is still in the list of keys.
  expect((await call('GET /profile/readiness', later)).body.items).toContainEqual(
    expect.objectContaining({ id: 'api_key', status: 'todo', reason: 'rejected' }),
  );
});

test('the proposed watchlist becomes the user’s own with the first change, on all their pages', async () => {
  const token = await tokenOf('new@corvane.test');
  const { heard } = await openSocket(token);
  const list = async () => (await call('GET /watchlist', { token })).body;
  // The number of proposed pairs is compared later, so the test doesn't depend on which pairs are
  // proposed.
  const before = await list();
  expect(before.is_default).toBe(true);

  // Lowercase on purpose: the answer must carry the symbol in capitals, and the same pair can't be
  // added twice.
  const body = { exchange: 'bybit', symbol: 'aaveusdt' };
  expect(await call('POST /watchlist', { token, body })).toMatchObject({ body: { symbol: 'AAVEUSDT' } });
  expect(await call('POST /watchlist', { token, body })).toMatchObject({ body: refusal('WATCHLIST_DUPLICATE') });
  expect(await call('POST /watchlist', { token, body: { ...body, symbol: 'NOUSDT' } })).toMatchObject({ status: 404 });
  const after = await list();
  expect(after).toMatchObject({ is_default: false });
  // The first change keeps the proposed pairs and adds the new one to them, instead of starting
  // from an empty list.
  expect(after.items).toHaveLength(before.items.length + 1);
  const { last_price } = (await call('GET /markets/pair/AAVEUSDT')).body;
  // Compares the ratio because the price may move between the two requests. Two digits allow a
  // difference of less than 0.005, or half a percent.
  expect(Number(after.items.at(-1).current_price) / last_price).toBeCloseTo(1, 2);
  await call('DELETE /watchlist/AAVEUSDT?exchange=bybit', { token });
  expect((await list()).items).toHaveLength(before.items.length);
  // One event for adding and one for removing; the two refused requests cause none. Messages
  // arrive on their own time, hence the polling.
  await expect.poll(() => heard).toEqual(Array(2).fill('{"type":"watchlist_changed"}'));
});

test('a dismissed promo card stays hidden for that user only', async () => {
  const [token, other] = [await tokenOf('trader@corvane.test'), await tokenOf('new@corvane.test')];
  const dismissed = async (user: string) => (await call('GET /promo/cards', { token: user })).body.ditutup;
  // Dismisses one card twice and then an id that isn't a card. The list below must hold `alerts`
  // once and nothing for the unknown id.
  for (const id of ['alerts', 'alerts', 'nothing']) await call(`POST /promo/cards/${id}/dismiss`, { token });
  // `practice` was not dismissed here; this user had it hidden from the start.
  expect(await dismissed(token)).toEqual(['practice', 'alerts']);
  expect(await dismissed(other)).toEqual([]);
});

test('an account with open positions cannot be deleted; otherwise only the calling tab stays signed in', async () => {
  const remove = 'POST /profile/account/deletion';
  const token = await tokenOf('trader@corvane.test');
  expect(await call(remove, { token })).toMatchObject({ status: 409, body: 'DELETION_BLOCKED' });

  // Splits off the cookie so that `asking` carries the token alone, as one tab would.
  const { cookie, ...asking } = await signInOnBrowser('new@corvane.test');
  expect(await call(remove, asking)).toMatchObject({ status: 200 });
  // The calling tab still gets an answer, while the cookie in the next line no longer works.
  expect((await call('GET /profile/account/deletion', asking)).body.requested_at).toEqual(expect.any(String));
  expect(await call('POST /auth/cookie/refresh', { cookie })).toMatchObject({ status: 401 });
});

test('a position that was opened outside does not prevent the deletion of the account', async () => {
  const token = await tokenOf('trader@corvane.test');
  const positions = async () => (await call('GET /positions', { token })).body;
  // Closes the positions one after another and leaves out those that were opened outside.
  for (const { id, orphan } of await positions()) if (!orphan) await call(`POST /positions/${id}/close`, { token });
  // An array must match in length too, so exactly one position may be left, the one from outside.
  expect(await positions()).toMatchObject([{ orphan: true }]);
  const { penghalang } = (await call('GET /profile/account/deletion', { token })).body;
  // Other reasons may still stand in the way of the deletion, so this checks only that positions
  // are not among them.
  expect(penghalang.map(({ jenis }: { jenis: string }) => jenis)).not.toContain('posisi');
});

test('an avatar is accepted only if its content is a picture, and not too large', async () => {
  const token = await tokenOf('new@corvane.test');
  const upload = (content: string | Uint8Array<ArrayBuffer>) => {
    const body = new FormData();
    // The name and the type claim a PNG each time, so only the content can make the difference.
    body.set('file', new File([content], 'me.png', { type: 'image/png' }));
    return call('POST /profile/avatar', { token, body });
  };
  const png = new Uint8Array([0x89, 0x50, 0x4e, 0x47, 13, 10, 26, 10]);
  expect(await upload('<svg onload="alert(1)">')).toMatchObject({ status: 400 });
  // One byte more than 2 MiB. The content is no picture either, so the status 413 shows that the
  // size is checked before the content.
  expect(await upload(new Uint8Array(2 * 1024 * 1024 + 1))).toMatchObject({ status: 413 });
  expect(await upload(png)).toMatchObject({ body: { data_url: 'data:image/png;base64,iVBORw0KGgo=', size_bytes: 8 } });
});

/** Chooses a user on the page that stands in for Google or Telegram. Returns the address to which it redirects. */
async function leadOf(path: string, as: string): Promise<URL> {
  const page = `${origin()}/api/v1${path}`;
  const html = await (await fetch(page)).text();
  // Takes the address and the label of each link on the page, and picks the first whose label
  // starts with `as`.
  const link = [...html.matchAll(/<a href="([^"]+)">([^<]+)/g)].find(([, , label]) => label?.startsWith(as))?.[1] ?? '';
  // `&` is written as `&#38;` in the page and has to be turned back before the address is read.
  // The second argument completes a relative link.
  const address = new URL(link.replaceAll('&#38;', '&'), page);
  // A link that leads outside the API is already the result. Otherwise one request follows, and
  // `manual` keeps `fetch` from following the redirect, so that its target can be read.
  if (!address.pathname.startsWith('/api/')) return address;
  const answer = await fetch(address, { redirect: 'manual' });
  return new URL(answer.headers.get('location') ?? '', page);
}

test('signing in with Google leads back to the client, or to the second factor', async () => {
  // `next` is encoded because it has a query of its own. It stands for `/?tab=Bots`, which must
  // come back unchanged.
  const google = '/auth/login/oauth/google?next=/%3Ftab%3DBots';
  const back = await leadOf(google, 'trader@');
  expect([back.pathname, back.searchParams.get('next')]).toEqual(['/login/oauth/complete', '/?tab=Bots']);
  expect(await call('GET /profile', { token: back.searchParams.get('token') ?? '' })).toMatchObject({ status: 200 });

  // This user has a second factor, so the redirect carries a partial token instead of an access
  // token.
  const challenge = await leadOf(google, 'secure@');
  expect(challenge.pathname).toBe('/auth/2fa-challenge');
  // Sends the same partial token each time. The first attempt fails because of the code but uses
  // the token up, so the second is refused for another reason.
  const complete = () =>
    call('POST /auth/oidc/telegram/2fa-complete', {
      body: { partial_token: challenge.searchParams.get('partial'), totp_code: '000000' },
    });
  expect(await complete()).toMatchObject({ status: 400, body: refusal('INVALID_TOTP') });
  expect(await complete()).toMatchObject({ status: 400, body: refusal('PARTIAL_ALREADY_USED') });
});

test('the sign-in code of the phone application works only with the verifier that belongs to it', async () => {
  const verifier = 'something that only the phone knows';
  // The challenge is the SHA-256 hash of the verifier in base64url, as PKCE defines it. The
  // service sees only the hash at first and can compare it once the phone sends the verifier.
  const challenge = createHash('sha256').update(verifier).digest('base64url');
  const google = `/auth/login/oauth/google?next=/&client=app&code_challenge=${challenge}`;
  const exchange = async (code_verifier: string) => {
    // Fetches a new code for each exchange, so the failed attempt can't affect the one that
    // follows.
    const link = await leadOf(google, 'trader@');
    // The redirect uses the application's own scheme, which the phone opens in the application and
    // not in the browser.
    expect(link.protocol).toBe('corvane:');
    const body = { code: link.searchParams.get('code'), code_verifier };
    return call('POST /auth/login/oauth/app/exchange', { body });
  };
  expect(await exchange('something else')).toMatchObject({ status: 400 });
  expect(await exchange(verifier)).toMatchObject({ status: 200, body: { access_token: expect.any(String) } });
});

test('a Telegram account can be linked, and be used to sign in and to register', async () => {
  const telegram = '/auth/oidc/telegram/start?next=/';
  const token = await tokenOf('new@corvane.test');
  // With a bot's name, the client would link to the real Telegram.
  expect((await call('GET /auth/telegram/status', { token })).body).toMatchObject({
    linked: false,
    bot_username: null,
  });
  const start = await call('POST /auth/oidc/telegram/link/start?next=/settings', { token });
  const door = new URL(start.body.authorize_url);
  // The answer holds a full address, while `leadOf` adds the origin and `/api/v1` itself, so that
  // part is cut off.
  const linked = await leadOf(door.href.split('/api/v1')[1] ?? '', '@new');
  expect(linked.pathname + linked.search).toBe('/settings?link_ok=1');
  expect((await call('GET /auth/telegram/status', { token })).body).toMatchObject({ linked: true });
  // Here the token comes in the fragment of the address, not in its query as with Google.
  // `slice(1)` drops the `#`.
  const signedIn = new URLSearchParams((await leadOf(telegram, '@new')).hash.slice(1)).get('token') ?? '';
  // The id proves that the sign-in reached the linked account and didn't create another one.
  expect((await call('GET /profile', { token: signedIn })).body).toMatchObject({ id: 'new' });

  // Somebody without a linked account gets a token for registering instead of being signed in.
  const link_token = (await leadOf(telegram, 'Somebody')).searchParams.get('tg');
  const register = (email: string) =>
    call('POST /auth/telegram/register', { body: { email, password: PASSWORD, link_token } });
  // An address that is taken must not use up the token, since the next registration succeeds with
  // it. After that success, the token is spent.
  expect(await register('trader@corvane.test')).toMatchObject({ body: { detail: 'REGISTER_USER_ALREADY_EXISTS' } });
  expect(await register('bob@corvane.test')).toMatchObject({ status: 200 });
  expect(await register('eve@corvane.test')).toMatchObject({ body: refusal('LINK_TOKEN_ALREADY_USED') });
});

test('only administrators see the health of the exchanges', async () => {
  const ask = async (user: string) =>
    call('GET /admin/exchange-health', { token: await tokenOf(`${user}@corvane.test`) });
  expect((await ask('trader')).status).toBe(403);
  const { items } = (await ask('admin')).body;
  // Compares only the fields named here, so the entry may have others, and the list may hold other
  // exchanges.
  expect(items).toContainEqual(
    expect.objectContaining({ exchange: 'bybit', source: 'USER_KEYS', status: 'ok', users_ready: 3, total_users: 3 }),
  );
});
