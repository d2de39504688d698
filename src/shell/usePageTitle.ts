import { useEffect } from 'react';
import { afterPainting } from '#base/afterPainting';

const NAME = 'Corvane';

/**
 * Sets a title like "Trade · Corvane", which tells browser tabs and steps back apart. It runs after painting, because
 * writing a title takes as long as rendering a table.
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
