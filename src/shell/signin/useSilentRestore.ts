import { useEffect, useRef, useState } from 'react';
import { currentPlace, goTo } from '#base/address';
import { authStore } from '#core/session/authStore';
import { restoreSession } from '#core/session/restoreSession';

/**
 * Signs a returning visitor in without asking. Only on the bare sign-in page, since an address with more in it was
 * opened for another purpose. The returned function stops that when the user signs in by hand, because the cookie may
 * belong to somebody else.
 */
export function useSilentRestore(): () => void {
  const stop = useRef(() => {});
  // Read when the page opens, since `useArrivals` removes parameters from the address at once.
  const [isBare] = useState(() => {
    const { path, query, hash } = currentPlace();
    return path === '/login' && !query.toString() && !hash;
  });
  useEffect(() => {
    if (!isBare) return;
    const over = new AbortController();
    const attempt = async () => {
      const result = await restoreSession();
      if (over.signal.aborted || result === 'gagal') return;
      over.abort();
      if (result === 'ok') goTo('/', 'replace');
    };
    stop.current = () => over.abort();
    attempt();
    window.addEventListener('online', attempt, { signal: over.signal });
    return () => over.abort();
  }, [isBare]);
  return () => {
    stop.current();
    authStore.getState().callOffRestore();
  };
}
