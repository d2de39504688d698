/*
 * Exercises the service as its clients meet it, mostly through HTTP calls, and checks both the
 * answers and the lines it prints. The tests share the service behind `testService` and steer it
 * with `control`, which can revoke tokens, move the clock or prepare answers. Two tests start a
 * service of their own because they depend on its options, and one calls `createApi` directly to
 * have a route that throws.
 */
import { once } from 'node:events';
import { IncomingMessage, type OutgoingHttpHeaders, request, ServerResponse } from 'node:http';
import { Socket } from 'node:net';
import { Secret, TOTP } from 'otpauth';
import { expect, test } from 'vitest';
import { at } from '#base/jsonText';
import { readJwtSubject, tokenValidFor } from '#base/jwt';
import { createApi } from './createApi';
import { startService } from './main';
import { PEOPLE } from './people/people';
import { testService } from './testService';

const { origin, printed, call, control, login, tokenOf } = testService();

test('a password signs in its owner and nobody else', async () => {
  const token = await tokenOf('Trader@corvane.test ');
  const { body: user } = await call('GET /auth/users/me', { token });
  expect(user).toEqual({ id: readJwtSubject(token), email: 'trader@corvane.test', role: 'user', is_superuser: false });
  // Tokens last 15 minutes by default. Asking for 14 leaves a minute for the time that passes
  // during the test.
  expect(tokenValidFor(token, 14 * 60, Date.now())).toBe(true);

  // A wrong password and an unknown address must get the same answer, so that it doesn't reveal
  // who has an account.
  for (const refused of [await login('trader@corvane.test', 'wrong'), await login('nobody@corvane.test')]) {
    expect(refused).toMatchObject({ status: 401, body: { detail: 'LOGIN_BAD_CREDENTIALS' } });
  }
});

test('the e-mail about a new device is printed once, with a link into the client', async () => {
  const mails = () => printed.filter((line) => line.includes('E-mail to new@corvane.test'));
  // A failed sign-in must not announce a device, so the list is still empty after it.
  await login('new@corvane.test', 'wrong');
  expect(mails()).toEqual([]);
  await login('new@corvane.test');
  // The second sign-in comes from a device that is already known. The list below must therefore
  // hold exactly one mail.
  await login('new@corvane.test');
  expect(mails()).toEqual([expect.stringContaining(`${origin()}/settings`)]);
});

test('a second factor is asked for, and its codes are checked', async () => {
  const key = PEOPLE.find(({ profile }) => profile.totp_enabled)?.totpKey ?? '';
  const totp = new TOTP({ secret: Secret.fromBase32(key) });
  // Codes change every 30 seconds, so -30 gives the code of the previous step and -300 one that is
  // ten steps old.
  const codeIn = (seconds: number) => totp.generate({ timestamp: Date.now() + seconds * 1000 });
  const withCode = (totp_code: string) => login('secure@corvane.test', 'corvane-demo', { totp_code });
  const code = (answer: { body: unknown }) => at(answer.body, 'detail', 'error', 'code');

  expect(code(await login('secure@corvane.test'))).toBe('TOTP_REQUIRED');
  expect(code(await withCode(codeIn(-300)))).toBe('INVALID_TOTP');
  expect(code(await withCode('12 45'))).toBe('INVALID_TOTP');
  // The previous code still counts, which helps users who type slowly or whose clock is a little
  // behind.
  expect(await withCode(codeIn(-30))).toMatchObject({ status: 200 });
  // Even with a valid code, a wrong password is refused as such.
  expect(await login('secure@corvane.test', 'wrong', { totp_code: codeIn(0) })).toMatchObject({
    body: { detail: 'LOGIN_BAD_CREDENTIALS' },
  });
});

test('a token is valid until it expires, is signed out or is revoked', async () => {
  const me = async (token: string) => (await call('GET /auth/users/me', { token })).status;
  // Two sign-ins of one user give two tokens, and signing out the first must leave the second
  // working.
  const [first, second] = [await tokenOf('trader@corvane.test'), await tokenOf('trader@corvane.test')];
  const other = await tokenOf('new@corvane.test');

  await call('POST /auth/jwt/logout', { token: first });
  expect([await me(first), await me(second)]).toEqual([401, 200]);

  // Revoking goes by user: it ends the trader's remaining token but not that of the other user.
  await control({ do: 'revoke', email: 'trader@corvane.test' });
  expect([await me(second), await me(other)]).toEqual([401, 200]);

  // Moves the service's clock by a token's whole default lifetime. This comes after the other
  // checks because it makes the remaining token expire too.
  await control({ do: 'moveClock', ms: 15 * 60_000 });
  expect(await me(other)).toBe(401);
  expect([await me(''), await me('a.b.c')]).toEqual([401, 401]);
});

test('a cookie renews a session, even twice at once, until it is cleared', async () => {
  const token = await tokenOf('trader@corvane.test');
  const set = (await call('POST /auth/cookie/set', { token })).headers.get('set-cookie') ?? '';
  expect(set).toMatch(/; HttpOnly; SameSite=Lax$/);
  // Sends back only the name and value, as a browser does, and puts another cookie in front so
  // that the service has to find its own.
  const cookie = `other=1; ${set.split(';')[0]}`;
  const refresh = () => call('POST /auth/cookie/refresh', { cookie });

  // With the token signed out, the renewals below can rest on the cookie alone.
  await call('POST /auth/jwt/logout', { token });
  // Two tabs may renew at the same moment. Neither call may make the cookie useless for the other.
  const renewed = await Promise.all([refresh(), refresh()]);
  for (const { body } of renewed) expect(readJwtSubject(body.access_token)).toBe('trader');
  // The cookie is not accepted as a bearer token.
  expect(await call('GET /profile', { token: cookie.split('cv_session=')[1] ?? '' })).toMatchObject({ status: 401 });

  // The same cookie is sent once more afterwards, so the 401 shows that the service itself has
  // ended it, not just that a browser dropped it.
  await call('POST /auth/cookie/clear', { cookie });
  expect(await refresh()).toMatchObject({ status: 401 });
});

test('changed preferences are stored for that user only', async () => {
  const [token, other] = [await tokenOf('trader@corvane.test'), await tokenOf('new@corvane.test')];
  const before = (await call('GET /profile/preferences', { token })).body;
  await call('PATCH /profile/preferences', { token, body: '{"theme":"dark"}' });
  expect((await call('GET /profile/preferences', { token })).body).toEqual({ ...before, theme: 'dark' });
  // Comparing with the trader's earlier preferences works because both users start with equal
  // ones.
  expect((await call('GET /profile/preferences', { token: other })).body).toEqual(before);
});

test('malformed, oversized and unknown calls are refused', async () => {
  const token = await tokenOf('trader@corvane.test');
  const patch = async (body: string) => (await call('PATCH /profile', { token, body })).status;
  expect(await patch('{"preferred')).toBe(422);
  // Valid JSON, but not an object with fields.
  expect(await patch('null')).toBe(422);
  // The quotes make this valid JSON, so its size is the reason for the refusal.
  expect(await patch(`"${'x'.repeat(2_000_000)}"`)).toBe(413);
  // The path ends in an incomplete percent escape, which cannot be decoded.
  expect((await call('DELETE /orders/%E0%A4%A', { token })).status).toBe(400);

  for (const path of ['/api/v1/no/such/thing', '/api/other']) {
    const unknown = await fetch(origin() + path);
    expect(unknown.status).toBe(501);
    // The answer names the call without the API prefix: `/api/v1/no/such/thing` appears as `GET
    // /no/such/thing`, while `/api/other` stays whole.
    expect(await unknown.text()).toContain(`GET ${path.replace('/api/v1', '')} `);
  }
});

test('an error in a route is answered with 500 and printed', async () => {
  const lines: string[] = [];
  const answer = createApi(
    {
      'GET /system/info': () => {
        throw new TypeError('no info');
      },
    },
    { languageOf: () => 'en', print: (line) => lines.push(line) },
  );
  const request = new IncomingMessage(new Socket());
  const path = '/system/info';
  const call = { method: 'GET', address: path, path, query: {}, body: undefined, caller: null, request };
  expect(await answer({ ...call, response: new ServerResponse(request) })).toMatchObject({ status: 500 });
  expect(lines).toEqual([expect.stringMatching(/^GET \/system\/info failed: TypeError/)]);
});

test('pages of other sites cannot steer the service, not even under a name that points to it', async () => {
  const { host, port } = new URL(origin());
  const statusFor = async (headers: OutgoingHttpHeaders, path = '/control') => {
    // Connects to localhost whatever the Host header says, just as a browser does when a foreign
    // name resolves to this machine.
    const sent = request({ port, host: 'localhost', method: 'POST', path, headers }).end('{"do":"reset"}');
    const [answer] = await once(sent, 'response');
    return answer.statusCode;
  };
  expect(await statusFor({ host, origin: origin() })).toBe(204);
  expect(await statusFor({ host, origin: 'https://evil.example' })).toBe(403);
  // Keeps the right port, so that only the name is foreign. No Origin is sent, so the refusal has
  // to come from the Host header.
  const stranger = { host: `evil.example:${port}` };
  expect([await statusFor(stranger), await statusFor(stranger, '/api/v1/auth/jwt/login')]).toEqual([421, 421]);
});

test('a large answer that has not changed is not sent again, even if a proxy marked its ETag as weak', async () => {
  // A fixed `until` keeps the candles equal between calls, and 1000 of them exceed the length
  // below which `ifChanged` adds no ETag.
  const path = `${origin()}/api/v1/markets/candles?symbol=BTCUSDT&tf=60&limit=1000&until=1767225600`;
  const first = await fetch(path);
  await first.text();
  const name = first.headers.get('etag') ?? '';
  const again = (mark: string) => fetch(path, { headers: { 'If-None-Match': mark + name } });
  expect([first.status, (await again('')).status, (await again('W/')).status]).toEqual([200, 304, 304]);
});

test('control characters in printed texts do not reach the terminal', async () => {
  await call('POST /auth/register', { body: { email: '\u001b[2J@corvane.test', password: 'a long password' } });
  // Proves that the address was printed at all. Otherwise the next check would also pass if
  // nothing had been printed.
  expect(printed.join('\n')).toContain('[2j@corvane');
  expect(printed.join('\n')).not.toContain('\u001b');
});

test('only pages of `clientOrigin` may call the service from another origin', async () => {
  const clientOrigin = 'https://client.test';
  const open = await startService({ clientOrigin });
  const allowed = async (Origin: string) => {
    const answer = await fetch(`${open.origin}/api/v1/profile`, { method: 'OPTIONS', headers: { Origin } });
    return answer.headers.get('access-control-allow-origin');
  };
  expect([await allowed(clientOrigin), await allowed('https://other.test')]).toEqual([clientOrigin, null]);
  await open.stop();
});

test('prepared answers are given as often as the test wants them', async () => {
  const token = await tokenOf('trader@corvane.test');
  const positions = async () => (await call('GET /positions', { token })).status;
  await control({ do: 'answer', method: 'GET', path: '/positions', status: 429, times: 2 });
  // Without `times` the answer is given once. The calls below thus get 429, 429 and 502, then the
  // real 200.
  await control({ do: 'answer', method: 'GET', path: '/pos*', status: 502, body: '<html>', type: 'text/html' });
  expect([await positions(), await positions()]).toEqual([429, 429]);
  expect(await call('GET /positions', { token })).toMatchObject({ status: 502, body: '<html>' });
  expect(await positions()).toBe(200);
});

test('a connection can be cut before or after a call has taken effect', async () => {
  const token = await tokenOf('trader@corvane.test');
  const theme = async () => (await call('GET /profile/preferences', { token })).body.theme;
  const change = (body: string) => call('PATCH /profile/preferences', { token, body });
  await control({ do: 'answer', method: 'PATCH', path: '/profile/preferences', cut: 'before' });
  await expect(change('{"theme":"dark"}')).rejects.toThrow();
  // Expects the initial theme, so changes made by earlier tests must have been reset by now.
  expect(await theme()).toBe('system');
  await control({ do: 'answer', method: 'PATCH', path: '/profile/preferences', cut: 'after' });
  await expect(change('{"theme":"dark"}')).rejects.toThrow();
  // The caller saw only a broken connection, yet the change is stored.
  expect(await theme()).toBe('dark');

  const log = await (await fetch(`${origin()}/control/log`)).json();
  // Both calls are logged with user and body, even the one cut before it took effect. Their status
  // is null because no answer was sent.
  expect(log.filter(({ method }: { method: string }) => method === 'PATCH')).toMatchObject([
    { user: 'trader@corvane.test', body: { theme: 'dark' }, status: null },
    { user: 'trader@corvane.test', body: { theme: 'dark' }, status: null },
  ]);
});

test('without the option `control` there is no control address', async () => {
  const plain = await startService();
  const answer = await fetch(`${plain.origin}/control`, { method: 'POST', body: '{"do":"reset"}' });
  // Stops before the check, so that a failure leaves no server running.
  await plain.stop();
  expect(answer.status).toBe(404);
});
