import { useEffect } from 'react';

/** "Trade · Corvane", so that tabs of the browser and steps back can be told apart. */
export function usePageTitle(page: string | null): void {
  useEffect(() => {
    document.title = page ? `${page} · Corvane` : 'Corvane';
    return () => {
      document.title = 'Corvane';
    };
  }, [page]);
}
