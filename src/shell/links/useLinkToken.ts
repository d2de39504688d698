import { useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { currentPlace, goTo } from '#base/address';
import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { UNTIL_SIGN_IN } from '#core/session/departure';
import { onSignOut, signOutsSoFar } from '#core/session/signOuts';

/**
 * The token from the link that has opened this page, and a function to call once it is used. It is removed from the
 * address at once, so that the browser's history does not keep it. It stays in the tab's storage, because phones may
 * reload the page when the user returns from the password manager, but only until somebody signs in here, is signed out
 * here or signs out in any tab: the next user could choose a new password with it.
 */
export function useLinkToken(): readonly [token: string | null, forget: () => void] {
  const [path] = useState(() => currentPlace().path);
  const key = `${UNTIL_SIGN_IN}link:${path}:${useSyncExternalStore(onSignOut, signOutsSoFar)}`;
  const [link] = useState(() => ({ key, token: currentPlace().query.get('token') ?? safeGetItem(key, 'session') }));
  const token = link.key === key ? link.token : null;
  useLayoutEffect(() => {
    if (!token) return;
    safeSetItem(key, token, 'session');
    goTo({ change: { token: null } }, 'replace');
  }, [key, token]);
  return [token, () => safeRemoveItem(key, 'session')];
}
