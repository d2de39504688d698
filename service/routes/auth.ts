import type { IncomingMessage } from 'node:http';
import type { PasswordCredentials } from '#records/auth';
import type { Clock } from '#service/clock';
import { type Caller, Refusal, type Routes, refuse } from '#service/http';
import type { SendMail } from '#service/mail';
import type { People } from '#service/people/createPeople';
import { COOKIE_SECONDS, type Tokens } from '#service/people/createTokens';
import { isTotpCode } from '#service/people/isTotpCode';

const COOKIE = 'cv_session';

export function authRoutes(people: People, tokens: Tokens, clock: Clock, sendMail: SendMail): Routes {
  const knownDevices = new Set<string>();

  const bearerFor = async (caller: Caller) => ({ access_token: await tokens.make('bearer', caller) });

  function signIn({ username, password, totp_code }: PasswordCredentials): Caller {
    const person = people.findByEmail(username);
    if (!person || person.password !== password) throw new Refusal(401, { detail: 'LOGIN_BAD_CREDENTIALS' });
    if (person.totpKey !== null) {
      if (!totp_code) throw refuse(401, 'TOTP_REQUIRED');
      if (!isTotpCode(person.totpKey, totp_code, clock.now())) throw refuse(401, 'INVALID_TOTP');
    }
    return tokens.startSession(person.profile.id);
  }

  function tellOfNewDevice({ id }: Caller, { headers }: IncomingMessage): void {
    const device = `${id} ${headers['user-agent']}`;
    if (knownDevices.has(device)) return;
    knownDevices.add(device);
    sendMail({
      to: people.get(id).profile.email,
      subject: 'New sign-in to Corvane',
      text: 'Somebody signed in from a new device. If it was not you, change your password:',
      link: `http://${headers.host}/settings?panel=account`,
    });
  }

  return {
    'POST /auth/jwt/login': ({ body, request }) => {
      const caller = signIn(body);
      tellOfNewDevice(caller, request);
      return bearerFor(caller);
    },

    'GET /auth/users/me': ({ caller }) => {
      const { id, email, role } = people.get(caller.id).profile;
      return { id, email, role, is_superuser: role === 'admin' };
    },

    'POST /auth/refresh': ({ caller }) => bearerFor(caller),

    'POST /auth/jwt/logout': ({ caller }) => tokens.endSession(caller),

    // The cookie is a session of its own: it outlives the sign-out of a tab until it is cleared.
    'POST /auth/cookie/set': async ({ caller, request, response }) => {
      const token = await tokens.make('cookie', tokens.startSession(caller.id));
      response.setHeader('Set-Cookie', cookie(request, token, COOKIE_SECONDS));
    },

    // The same cookie may come several times, even at once: tabs renew their tokens on their own.
    'POST /auth/cookie/refresh': async ({ request }) => {
      const owner = await tokens.read('cookie', readCookie(request));
      if (!owner) throw new Refusal(401, { detail: 'Unauthorized' });
      return bearerFor(tokens.startSession(owner.id));
    },

    'POST /auth/cookie/clear': async ({ request, response }) => {
      const owner = await tokens.read('cookie', readCookie(request));
      if (owner) tokens.endSession(owner);
      response.setHeader('Set-Cookie', cookie(request, '', 0));
    },
  };
}

function cookie(request: IncomingMessage, value: string, seconds: number): string {
  const isSecure = request.headers['x-forwarded-proto'] === 'https';
  return `${COOKIE}=${value}; Path=/; Max-Age=${seconds}; HttpOnly; SameSite=Lax${isSecure ? '; Secure' : ''}`;
}

function readCookie({ headers }: IncomingMessage): string {
  const pairs = headers.cookie?.split('; ') ?? [];
  return pairs.find((pair) => pair.startsWith(`${COOKIE}=`))?.slice(COOKIE.length + 1) ?? '';
}
