import { useLayoutEffect, useState } from 'react';
import { currentPlace, goTo } from '#base/address';
import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';

/**
 * The token that a link has brought to this page, and a function for when it has been used. It leaves the address at
 * once, or the browser's history would keep it. Phones load a page anew after a look at the password manager, so the tab
 * remembers it until then.
 */
export function useLinkToken(): readonly [token: string | null, forget: () => void] {
  const [key] = useState(() => `cv.link:${currentPlace().path}`);
  const [token] = useState(() => currentPlace().query.get('token') ?? safeGetItem(key, 'session'));
  useLayoutEffect(() => {
    if (!token) return;
    safeSetItem(key, token, 'session');
    goTo({ change: { token: null } }, 'replace');
  }, [key, token]);
  return [token, () => safeRemoveItem(key, 'session')];
}
