import { useEffect, useRef, useState } from 'react';
import { currentPlace, goTo } from '#base/address';
import { authStore } from '#core/session/authStore';
import { restoreSession } from '#core/session/restoreSession';

/**
 * Signs a returning visitor in without a word. Only on the bare page: an address with more in it was opened for a
 * purpose of its own. The answered function ends it, for whoever signs in by hand: the cookie may be somebody else's.
 */
export function useSilentRestore(): () => void {
  const stop = useRef(() => {});
  // As it was opened: what people bring along is taken out of the address at once.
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
