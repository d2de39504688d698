import { randomUUID } from 'node:crypto';
import { jwtVerify, SignJWT } from 'jose';
import { toMs, toSeconds } from '#records/units';
import type { Clock } from '#service/clock';
import type { Caller } from '#service/http';
import type { Sessions } from './createSessions';

/** The bearer token goes along with each call; the cookie lives long and is only good for a new bearer token. */
type TokenUse = 'bearer' | 'cookie';

export const COOKIE_SECONDS = 30 * 24 * 60 * 60;

export function createTokens(clock: Clock, sessions: Sessions, secret: string, usualBearerSeconds: number) {
  const key = new TextEncoder().encode(secret);
  let bearerSeconds = usualBearerSeconds;

  function make(use: TokenUse, caller: Caller): Promise<string> {
    const end = toSeconds(clock.now()) + (use === 'bearer' ? bearerSeconds : COOKIE_SECONDS);
    sessions.keepTab(caller, toMs(end));
    return (
      new SignJWT({ sid: caller.session, tab: caller.tab })
        .setProtectedHeader({ alg: 'HS256' })
        .setSubject(caller.id)
        .setAudience(use)
        // Without it two tokens of the same second would be one and the same.
        .setJti(randomUUID())
        .setExpirationTime(end)
        .sign(key)
    );
  }

  /** Whose token it is, while it counts. */
  async function read(use: TokenUse, token: string): Promise<Caller | null> {
    try {
      const currentDate = new Date(clock.now());
      const { payload } = await jwtVerify(token, key, { algorithms: ['HS256'], audience: use, currentDate });
      const { sub: id, sid: session, tab } = payload;
      if (id === undefined || typeof session !== 'string' || typeof tab !== 'string') return null;
      return sessions.counts({ id, session, tab }) ? { id, session, tab } : null;
    } catch {
      return null;
    }
  }

  return {
    make,
    read,
    setBearerSeconds: (seconds: number): void => {
      bearerSeconds = seconds;
    },
    reset: (): void => {
      bearerSeconds = usualBearerSeconds;
    },
  };
}
