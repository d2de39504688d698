import { useEffect } from 'react';
import { goTo } from '#base/address';

/** Leads to the sign-in page a moment after a success, unless the user has left by then. */
export function useLeaveLater(hasWorked: boolean, ms: number): void {
  useEffect(() => {
    if (!hasWorked) return;
    const timer = setTimeout(() => goTo({ path: '/login' }, 'replace'), ms);
    return () => clearTimeout(timer);
  }, [hasWorked, ms]);
}
