import { useLayoutEffect, useState } from 'react';
import { currentPlace, goTo } from '#base/address';
import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { UNTIL_SIGN_IN } from '#core/session/departure';

/**
 * The token from the link that has opened this page, and a function to call once it is used. It is removed from the
 * address at once, so that the browser's history does not keep it. It stays in the tab's storage, because phones may
 * reload the page when the user returns from the password manager, but only until somebody signs in: the next user of
 * the tab could choose a new password with it.
 */
export function useLinkToken(): readonly [token: string | null, forget: () => void] {
  const [key] = useState(() => `${UNTIL_SIGN_IN}link:${currentPlace().path}`);
  const [token] = useState(() => currentPlace().query.get('token') ?? safeGetItem(key, 'session'));
  useLayoutEffect(() => {
    if (!token) return;
    safeSetItem(key, token, 'session');
    goTo({ change: { token: null } }, 'replace');
  }, [key, token]);
  return [token, () => safeRemoveItem(key, 'session')];
}
