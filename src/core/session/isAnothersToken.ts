import { readJwtSubject } from '#base/jwt';
import { authStore } from './authStore';

/**
 * An address can bring anybody's token, and whoever follows a link does not mean to change the account that they trade
 * with. So a token that came in this way replaces nobody else's session.
 */
export function isAnothersToken(token: string): boolean {
  const { user } = authStore.getState();
  return user !== null && readJwtSubject(token) !== user.id;
}
