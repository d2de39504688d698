import type { ReactNode } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';

interface NotLoadedNoteProps {
  /** The result of a query fits. */
  readonly request: { readonly isFetching: boolean; refetch(): unknown };
  /** What that means for whoever writes in the form. */
  readonly children: ReactNode;
}

/** In a form that can be used although nobody knows what is stored. */
export function NotLoadedNote({ request, children }: NotLoadedNoteProps) {
  const t = useTranslate();
  return (
    <Note
      tone="warn"
      end={
        <Button look="quiet" size="sm" busy={request.isFetching} onClick={() => request.refetch()}>
          {t('ui.retry')}
        </Button>
      }
    >
      {children}
    </Note>
  );
}
