/*
 * Signs users in with a password or with a code from an app sign-in, and keeps track of their
 * sessions. Both ways end in the same signIn call. Within a session each tab has its own entry,
 * and the cookie holds a token for one more entry, from which new tabs get a bearer token without
 * another sign-in. Signing out closes one tab, while the session routes end whole sessions.
 */
import { createHash } from 'node:crypto';
import { Refusal, type Routes, refuse } from '#service/http';
import type { Access } from '#service/people/createAccess';
import { COOKIE_SECONDS } from '#service/people/createTokens';
import { setSessionCookie } from '#service/people/sessionCookie';
import { readText } from '#service/readText';

/** Signing in and out, and renewing sessions. */
export const authRoutes = (access: Access): Routes => ({
  'POST /auth/jwt/login': ({ body, request }) => {
    const person = access.people.findByEmail(readText('username', body.username));
    // An unknown address and a wrong password get the same answer, so a client can't tell them
    // apart.
    if (!person || person.password !== readText('password', body.password))
      throw new Refusal(401, { detail: 'LOGIN_BAD_CREDENTIALS' });
    const { id, totp_enabled } = person.profile;
    if (totp_enabled) {
      // Checked only after the password, so TOTP_REQUIRED tells the client that just the code is
      // still lacking.
      if (!body.totp_code) throw refuse(401, 'TOTP_REQUIRED');
      if (!access.passesSecondFactor(id, readText('totp_code', body.totp_code))) throw refuse(401, 'INVALID_TOTP');
    }
    return access.signIn(id, request);
  },

  'POST /auth/login/oauth/app/exchange': ({ body, request }) => {
    const { user, challenge } = access.appSignIns.take(readText('code', body.code));
    const verifier = readText('code_verifier', body.code_verifier);
    // This is the S256 method of PKCE: the challenge is the SHA-256 hash of the verifier in
    // base64url. Only a client that knows the verifier behind the challenge can use the code.
    if (createHash('sha256').update(verifier).digest('base64url') !== challenge)
      throw refuse(400, 'CODE_INVALID', {
        id: 'Masuk lewat Google ini dimulai di tempat lain.',
        en: 'This sign-in with Google began elsewhere.',
      });
    return access.signIn(user, request);
  },

  'GET /auth/users/me': ({ caller }) => {
    const { id, email, role } = access.people.get(caller.id).profile;
    return { id, email, role, is_superuser: role === 'admin' };
  },

  'POST /auth/refresh': ({ caller }) => access.bearerFor(caller),

  'POST /auth/jwt/logout': ({ caller }) => access.sessions.closeTab(caller),

  // The cookie counts as a tab of its own, so it stays valid when tabs sign out, until it is cleared.
  'POST /auth/cookie/set': async ({ caller, request, response }) => {
    const owner = await access.cookieOwner(request);
    const isSame = owner?.session === caller.session;
    // A cookie of another session is about to be overwritten, so its tab is closed first, or that
    // entry would stay open without a cookie. A cookie of the same session keeps its entry and
    // only gets a new token.
    if (owner && !isSame) access.sessions.closeTab(owner);
    const token = await access.tokens.make('cookie', isSame ? owner : access.sessions.openTab(caller));
    setSessionCookie(request, response, token, COOKIE_SECONDS);
  },

  // Several tabs may send the same cookie, even at once, because each renews its own token.
  'POST /auth/cookie/refresh': async ({ request }) => {
    const owner = await access.cookieOwner(request);
    if (!owner) throw new Refusal(401, { detail: 'Unauthorized' });
    access.sessions.see(owner, request);
    // The new tab gets an entry of its own, so closing it later doesn't close the one of the
    // cookie.
    return access.bearerFor(access.sessions.openTab(owner));
  },

  'POST /auth/cookie/clear': async ({ request, response }) => {
    const owner = await access.cookieOwner(request);
    if (owner) access.sessions.closeTab(owner);
    // The browser's cookie is cleared even if it had no valid owner.
    setSessionCookie(request, response, '', 0);
  },

  'GET /auth/sessions': ({ caller }) => ({ items: access.sessions.list(caller) }),

  'DELETE /auth/sessions/{id}': ({ caller, path }) => {
    if (!access.sessions.end(caller.id, path.id))
      throw refuse(404, 'SESSION_NOT_FOUND', { id: 'Sesi ini sudah berakhir.', en: 'This session has ended already.' });
    return { id: path.id };
  },

  'DELETE /auth/sessions': ({ caller }) => ({ revoked: access.sessions.endAll(caller.id) }),
});
