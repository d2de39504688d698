import { useEffect } from 'react';
import { afterPainting } from '#base/afterPainting';

const NAME = 'Corvane';

/**
 * "Trade · Corvane", so that tabs of the browser and steps back can be told apart. It can wait: writing it takes as long
 * as drawing a table.
 */
export function usePageTitle(page: string | null): void {
  useEffect(
    () =>
      afterPainting(() => {
        document.title = page ? `${page} · ${NAME}` : NAME;
      }),
    [page],
  );
  useEffect(
    () => () => {
      document.title = NAME;
    },
    [],
  );
}
