import type { SessionUser } from '#records/auth';
import { authStore } from './authStore';

let made = 0;

/** A token like those of the service, for unit tests. Each call makes a different one, also for the same user. */
export function fakeToken(sub: string, lifeSeconds = 900): string {
  made += 1;
  const claims = { sub, exp: Math.floor(Date.now() / 1000) + lifeSeconds, jti: made };
  return `${btoa('{}')}.${btoa(JSON.stringify(claims))}.signature`;
}

export const fakeUser = (id: string): SessionUser => ({
  id,
  email: `${id}@corvane.test`,
  role: 'user',
  is_superuser: false,
});

export function signInWith(token: string, id: string): void {
  authStore.getState().setSession(token, fakeUser(id));
}

export const signInAs = (id: string) => signInWith(fakeToken(id), id);

/** The signed-in user and their token. */
export function session(): readonly [user: string | undefined, token: string | null] {
  const { user, accessToken } = authStore.getState();
  return [user?.id, accessToken];
}
