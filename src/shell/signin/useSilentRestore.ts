import { useEffect } from 'react';
import { currentPlace, goTo } from '#base/address';
import { restoreSession } from '#core/session/restoreSession';

/**
 * Signs a returning visitor in without a word. Only on the bare page: an address with more in it was opened for a
 * purpose of its own.
 */
export function useSilentRestore(): void {
  useEffect(() => {
    const { path, query, hash } = currentPlace();
    if (path !== '/login' || query.toString() || hash) return;
    const over = new AbortController();
    const attempt = async () => {
      const result = await restoreSession();
      if (over.signal.aborted || result === 'gagal') return;
      over.abort();
      if (result === 'ok') goTo('/', 'replace');
    };
    attempt();
    window.addEventListener('online', attempt, { signal: over.signal });
    return () => over.abort();
  }, []);
}
