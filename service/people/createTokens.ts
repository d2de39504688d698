import { randomUUID } from 'node:crypto';
import { jwtVerify, SignJWT } from 'jose';
import { toMs, toSeconds } from '#records/units';
import type { Clock } from '#service/clock';
import type { Caller } from '#service/http';
import type { Sessions } from './createSessions';

/** The bearer token is sent with each call. The cookie lasts long, and only serves to get a new bearer token. */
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
        // Without an id, two tokens of the same second would be identical.
        .setJti(randomUUID())
        .setExpirationTime(end)
        .sign(key)
    );
  }

  /** Owner of a token; null if it is not valid. */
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
