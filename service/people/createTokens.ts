import { randomUUID } from 'node:crypto';
import { jwtVerify, SignJWT } from 'jose';
import { toSeconds } from '#records/units';
import type { Clock } from '#service/clock';
import type { Caller } from '#service/http';

/** The bearer token goes along with each call; the cookie lives long and is only good for a new bearer token. */
type TokenUse = 'bearer' | 'cookie';

export const COOKIE_SECONDS = 30 * 24 * 60 * 60;

export type Tokens = ReturnType<typeof createTokens>;

export function createTokens(clock: Clock, secret: string, usualBearerSeconds: number) {
  const key = new TextEncoder().encode(secret);
  const userOf = new Map<string, string>();
  const ended = new Set<string>();
  let bearerSeconds = usualBearerSeconds;

  function make(use: TokenUse, { id, session }: Caller): Promise<string> {
    const now = toSeconds(clock.now());
    return (
      new SignJWT({ sid: session })
        .setProtectedHeader({ alg: 'HS256' })
        .setSubject(id)
        .setAudience(use)
        // Without it two tokens of the same second would be one and the same.
        .setJti(randomUUID())
        .setExpirationTime(now + (use === 'bearer' ? bearerSeconds : COOKIE_SECONDS))
        .sign(key)
    );
  }

  /** Whose token it is, while it counts. */
  async function read(use: TokenUse, token: string): Promise<Caller | null> {
    try {
      const currentDate = new Date(clock.now());
      const { payload } = await jwtVerify(token, key, { algorithms: ['HS256'], audience: use, currentDate });
      const { sid: session, sub: id } = payload;
      if (typeof session !== 'string' || id === undefined || ended.has(session)) return null;
      userOf.set(session, id);
      return { id, session };
    } catch {
      return null;
    }
  }

  return {
    make,
    read,
    startSession: (id: string): Caller => {
      const session = randomUUID();
      userOf.set(session, id);
      return { id, session };
    },
    endSession: ({ session }: Caller): void => {
      ended.add(session);
    },
    endAllSessions: (id: string): void => {
      for (const [session, user] of userOf) if (user === id) ended.add(session);
    },
    setBearerSeconds: (seconds: number): void => {
      bearerSeconds = seconds;
    },
    reset: (): void => {
      bearerSeconds = usualBearerSeconds;
      ended.clear();
    },
  };
}
